namespace VQ.Game.Flow;

/// <summary>Fades a panel in. If the wait ends early, the panel hardly becomes visible, which avoids a flash.</summary>
internal sealed class FadeIn : Component
{
    private const float Seconds = 0.18f;
    private readonly double start = Clock.Unscaled;

    protected override void OnCreated() => Node.GetOrAdd<Group>().Alpha = 0;

    protected override void OnFrame()
    {
        var passed = Math.Min(1, (float)(Clock.Unscaled - start) / Seconds);
        Node.GetOrAdd<Group>().Alpha = passed * (2 - passed);
        if (passed >= 1) Remove();
    }
}
