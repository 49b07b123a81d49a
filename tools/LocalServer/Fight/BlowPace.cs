namespace VQ.LocalServer;

/// <summary>
/// Lets a hero strike no more plain blows in ten seconds than their motions leave room for. Shorter times say nothing: blows arrive
/// unevenly on a poor line.
/// </summary>
internal sealed class BlowPace
{
    private const long Window = 10_000; // ms

    private readonly Queue<(long At, int Motion)> blows = new();
    private long motions; // of all of them, in ms

    public bool HasRoom(long now)
    {
        while (blows.TryPeek(out var oldest) && now - oldest.At >= Window) motions -= blows.Dequeue().Motion;
        // The oldest one doesn't count, because it may have been held up on its way.
        return blows.Count == 0 || motions - blows.Peek().Motion <= Window;
    }

    public void Add(int motion, long now)
    {
        blows.Enqueue((now, motion));
        motions += motion;
    }
}
