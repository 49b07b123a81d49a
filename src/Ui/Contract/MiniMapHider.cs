namespace VQ.UiKit;

/// <summary>
/// One window's claim on the minimap's place. The minimap stays hidden while any window has one, also when the HUD is rebuilt.
/// </summary>
public sealed class MiniMapHider
{
    private static int claims;

    public static bool Any => claims > 0;

    public bool Held { get; private set; }

    public void Take()
    {
        if (!Held) claims++;
        Held = true;
    }

    public void Release()
    {
        if (Held) claims--;
        Held = false;
    }
}
