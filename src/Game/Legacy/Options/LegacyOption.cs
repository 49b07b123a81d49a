namespace VQ.Game.Legacy;

/// <summary>The root of the options window.</summary>
public sealed class LegacyOption : LegacyKit
{
    private static LegacyOption? i;

    private readonly OptionsDialog dialog;

    public LegacyOption() : base("Legacy option window", WindowOrder) => dialog = new OptionsDialog(this);

    public static LegacyOption? I => i is { Alive: true } ? i : null;

    /// <summary>Without it the HUD shows its own settings dialog.</summary>
    public static bool Available => LegacyLayout.Packaged(OptionsDialog.Name);

    public static bool Open => I is { dialog.Open: true };

    public static int Tab => I?.dialog.Tab ?? 0;

    public static LegacyOption Get() => GetOrCreate(ref i);

    public static void Toggle()
    {
        if (Available) Get().dialog.Toggle();
    }

    /// <summary>Called when another window has stored options.</summary>
    public static void MergeStoredOptions() => I?.dialog.MergeStoredOptions();

    public static void TestTab(int tab)
    {
        if (Open) Get().dialog.TurnTo(tab);
    }

    public static void TestClose() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
    }
}
