namespace VQ.Game;

/// <summary>
/// The stage on which the front screens show a character. There are no avatars yet, so it stays empty: what is asked of
/// it holds, and shows nothing.
/// </summary>
public sealed class CharacterPreview
{
    private const int HeadshotPixels = 112;

    private RenderTarget? headshot;

    /// <summary>How far the player has turned the character, in degrees. The screens' turn controls add to it.</summary>
    public static float TurnDeg { get; set; }

    /// <param name="items">Indexes of the worn items.</param>
    public void Show(bool woman, int hair, int face, IReadOnlyList<int>? items) { }

    public void Clear() { }

    /// <param name="area">Fractions of the screen; an empty one hides the character.</param>
    public void SetViewport(Rect area) { }

    /// <param name="stage">The feet as fractions of the screen from the lower left, and the height as a fraction.</param>
    public void SetStage(Vector3 stage, bool creating) { }

    /// <summary>The character's head, for as long as the stage stands.</summary>
    public Texture CreateHeadshot() => headshot ??= new RenderTarget(HeadshotPixels, HeadshotPixels) { Name = "headshot" };

    public void Destroy()
    {
        headshot?.Dispose();
        headshot = null;
    }
}
