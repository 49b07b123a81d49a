namespace VQ.Game.Legacy;

/// <summary>The light of the lucky draw as it races over the cells and slows down, and the covers that fade in and out meanwhile.</summary>
internal sealed class LuckySpin
{
    public const int Cells = 84;

    private const double FadeInSeconds = 0.5, FadeOutSeconds = 3;

    // Seconds from jump to jump, for each second of the spin.
    private static readonly double[] jumps = [0.005, 0.05, 0.5, 0.7];

    private double begun, lastJump, fadeBegun;
    private Fade fade;

    private enum Fade { None, In, Out }

    public bool Spinning { get; private set; }

    /// <summary>The cell that the light is on, -1 for none.</summary>
    public int Cell { get; private set; } = -1;

    /// <summary>How much the other cells are covered, from 0 to 1.</summary>
    public float Cover { get; private set; }

    public bool CanStart => !Spinning && fade != Fade.Out;

    public void Start(double now)
    {
        if (Spinning) return;
        Spinning = true;
        begun = fadeBegun = now;
        fade = Fade.In;
        Cell = -1;
        Cover = 0;
    }

    /// <returns>True once, when the spin has run out: time to ask the server.</returns>
    public bool Step(double now)
    {
        var second = (int)(now - begun);
        var ended = Spinning && second >= jumps.Length;
        if (ended) Uncover(now, -1);
        else if (Spinning && now - lastJump >= jumps[second])
        {
            lastJump = now;
            Cell = Random.Shared.Next(Cells);
        }

        if (fade == Fade.None) return ended;
        var share = (float)Math.Min(1, (now - fadeBegun) / (fade == Fade.In ? FadeInSeconds : FadeOutSeconds));
        Cover = fade == Fade.In ? share : 1 - share;
        if (share >= 1) fade = Fade.None;
        return ended;
    }

    /// <param name="won">The cell that stays lit. With any other number no cell is lit: there is no prize, or not yet.</param>
    public void Uncover(double now, int won)
    {
        Cell = won is >= 0 and < Cells ? won : -1;
        Spinning = false;
        fade = Fade.Out;
        fadeBegun = now;
    }

    /// <summary>Stops at once, with nothing covered, or with everything but one cell.</summary>
    public void Stop(int? but = null)
    {
        Spinning = false;
        fade = Fade.None;
        Cover = but == null ? 0 : 1;
        Cell = but ?? Cell;
    }
}
