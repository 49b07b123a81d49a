/*
 * Owns the guild choice window and the relation window, and gives the rest of the game static
 * access to them. Opening goes through Show or OpenRelation, which create the instance when the
 * layouts exist. Closing, redrawing and the state properties go through I, so they never create
 * one. Tick hides both windows once the world or the hero is gone.
 */
namespace VQ.Game.Legacy;

/// <summary>The two windows about the guilds that the hero's is bound to: its enemies and its allies.</summary>
public sealed class LegacyGuildWar : LegacyKit
{
    private static LegacyGuildWar? i;

    private readonly GuildChoiceWindow info;
    private readonly RelationWindow relation;

    /// <summary>
    /// GuildChoiceWindow uses these values as indexes into its table of texts, so a new or moved
    /// member needs the matching row there.
    /// </summary>
    public enum InfoMode { Suggest, Surrend, Union }

    public LegacyGuildWar() : base("Legacy guild war", WindowOrder)
    {
        info = new(this);
        relation = new(this);
    }

    public static LegacyGuildWar? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Load(GuildChoiceWindow.Name) != null && LegacyLayout.Load(RelationWindow.Name) != null;

    public static bool InfoOpen => I is { info.Open: true };

    public static bool RelationOpen => I is { relation.Open: true };

    /// <summary>
    /// With no live instance the state reads as a fresh window would: Union, no rows, and -1 for
    /// the selection.
    /// </summary>
    public static InfoMode Mode => I?.info.Mode ?? InfoMode.Union;

    public static int InfoRows => I?.info.RowCount ?? 0;

    public static int SelectedListIdx => I?.info.Selected ?? -1;

    public static LegacyGuildWar Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void Show(InfoMode mode)
    {
        if (!Available) return;
        Get().info.Begin(mode);
        Get().ToFront();
    }

    public static void ShowSuggest() => Show(InfoMode.Suggest);

    public static void ShowSurrend() => Show(InfoMode.Surrend);

    public static void ShowGuildUnion() => Show(InfoMode.Union);

    public static void OpenRelation()
    {
        // Show reports whether the window opened, and the kit comes to the front only then.
        if (Available && Get().relation.Show()) Get().ToFront();
    }

    public static void CloseInfo() => I?.info.Hide();

    public static void CloseRelation() => I?.relation.Hide();

    public static void EnemiesChanged()
    {
        // The choice window rebuilds its rows, while the relation window reads the lists anew on
        // being redrawn.
        I?.info.EnemiesChanged();
        ListsChanged();
    }

    public static void ListsChanged() => I?.relation.Redraw();

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld() || Game?.World?.Hero == null) HideAll();
    }
}
