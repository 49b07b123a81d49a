using VQ.Game.Systems;

namespace VQ.Game.Legacy;

/// <summary>The hunt's settings in one wide dialog of four columns. It is made when it is first opened.</summary>
public sealed class LegacyBot : LegacyKit
{
    private static LegacyBot? i;

    private readonly BotDialog dialog;

    public LegacyBot() : base("Legacy bot window", WindowOrder) => dialog = new BotDialog(this);

    public static bool Available => LegacyLayout.Packaged(BotDialog.Name);

    public static bool Open => I is { dialog.Open: true };

    private static LegacyBot? I => i is { Alive: true } ? i : null;

    public static LegacyBot Get() => GetOrCreate(ref i);

    public static void Toggle()
    {
        if (Open) Close();
        else if (Available) Get().dialog.Begin();
    }

    public static void Close() => I?.HideAll();

    public static void Refresh() => I?.dialog.Redraw();

    /// <summary>Turns the handheld frame to a column.</summary>
    public static void TestColumn(int column) => Get().dialog.TurnTo(column);

    protected override void Tick()
    {
        if (!dialog.Open) return;
        if (InWorld() && Game?.World?.Hero != null && GameSystems.I != null) dialog.FollowHunt();
        else dialog.Hide();
    }
}
