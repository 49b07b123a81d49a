namespace VQ.Game.Legacy;

/// <summary>Three small dialogs that each send one request: bail, the gift code, and clearing one's name for gold.</summary>
public sealed class LegacyNpcSmall : LegacyKit
{
    private static LegacyNpcSmall? i;

    private readonly BailDialog bail;
    private readonly CodeDialog code;
    private readonly FameDialog fame;

    public LegacyNpcSmall() : base("Legacy NPC small windows", WindowOrder)
    {
        bail = new BailDialog(this);
        code = new CodeDialog(this);
        fame = new FameDialog(this);
    }

    public static LegacyNpcSmall? I => i is { Alive: true } ? i : null;

    public static bool BailOpen => I is { bail.Open: true };

    public static bool CodeOpen => I is { code.Open: true };

    public static bool FameOpen => I is { fame.Open: true };

    public static LegacyNpcSmall Get() => GetOrCreate(ref i);

    /// <summary>Each of these is false when its dialog can't be shown.</summary>
    public static bool OpenBail() => Get().bail.Offer();

    public static bool OpenCode() => Get().code.Show();

    public static bool ToggleFame() => Get().fame.Toggle();

    public static void EndDeal() => Game?.Npc.EndDeal();

    /// <param name="which">0 bail, 1 the code, 2 fame for gold.</param>
    public static void TestOpen(int which)
    {
        LegacyWindow window = which switch { 0 => Get().bail, 1 => Get().code, _ => Get().fame };
        window.Hide();
        window.Show();
    }

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (InWorld()) fame.Tick();
        else HideAll();
    }
}
