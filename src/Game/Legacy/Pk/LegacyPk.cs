/*
 * Brings the PK session's news and loots to the screen. Tick lets the session run, passes its
 * queued events to Handle and calls ShowLoots when the session's version has changed. ShowLoots
 * pairs the loots with a pool of LootDialog windows, whose clicks come back through Close and
 * Select. Outside the world all windows are hidden and the session is not ticked from here.
 */
using VQ.Game.Flow;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;
using EventKind = VQ.Net.PkSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>Switches the hero's killing mode, and shows a window for each body that the hero may loot.</summary>
public sealed class LegacyPk() : LegacyKit("Legacy PK", 7)
{
    private const uint TestVictim = 0xFFFF_FFF0;

    private static LegacyPk? i;

    // Closed windows are reused for the next loot.
    private readonly List<LootDialog> lootWins = [];
    /// <summary>
    /// Not part of the session's LootOrder, so ShowLoots and Close handle it apart from the real
    /// loots.
    /// </summary>
    private PkSession.Loot? testLoot;
    private string? warning; // the chat's line that this map allows PK
    private int version = -1;

    public static LegacyPk? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("looting");

    public static int LootWindows => I?.lootWins.Count(window => window.Open) ?? 0;

    private static WorldSync? World => GameFlow.I?.World;

    public static LegacyPk Get() => GetOrCreate(ref i);

    /// <summary>Needed even without the document, as the killing mode's question and notices don't use it.</summary>
    public static void Attach() => Get();

    public static void Toggle()
    {
        if (Game is not { World.Hero: not null } game) return;
        // The instance must exist, because its Tick is what takes the session's events, such as
        // the question before the mode is switched on.
        Get();
        game.Pk.ToggleHeroPkMode(inPartyWar: game.Dungeon.War != WarPhase.None);
    }

    /// <summary>
    /// The colour of a player's name. Null for the hero, and for players who are neither on the hero's wanted list nor in killing
    /// mode nor an enemy at war.
    /// </summary>
    public static Color? NameColor(uint id)
    {
        if (Game is not { World: { } world } game || id == world.HeroId) return null;
        // Checked first, so a wanted player keeps this colour even in killing mode or as an enemy
        // at war.
        if (game.Wanted.IsChrIdInList(id)) return NameColors.NameWanted;
        return world.CharacterOf(id)?.bPKMode == true || game.FieldWar.IsEnemy(id) ? NameColors.NamePk : null;
    }

    public static void TestOpenLoot()
    {
        if (Game is not { } game || !Available) return;
        var loot = Get().testLoot = new(TestVictim, "?", game.Pk.Hero?.BadFame ?? 0);
        loot.Show(NetClock.Now());
        // Each kind's number also serves as the cell's index, which puts one cell of each of these
        // kinds on view.
        foreach (var kind in (int[])[PkSession.LikMoney, PkSession.LikExp, PkSession.LikNone]) loot.CellKind[kind] = kind;
        Get().ShowLoots(game.Pk);
    }

    public static void TestCloseAll()
    {
        I?.testLoot = null;
        I?.HideAll();
    }

    internal void Close(PkSession.Loot loot)
    {
        if (Game?.Pk is not { } session) return;
        // The session doesn't know the test loot. Clearing the field is enough, as ShowLoots then
        // hides a window whose loot is neither listed nor the test one.
        if (loot == testLoot) testLoot = null;
        else session.CloseLootingDialog(loot.DiePlayer, msgToServer: true);
        ShowLoots(session);
    }

    internal static void Select(uint die, int cell)
    {
        // A body that the world can't find counts as endlessly far away, so it can't pass for one
        // within reach.
        if (World is { } world) Game?.Pk.SelectCell(die, cell, world.Find(die) == null ? float.MaxValue : world.DistanceToCm(die));
    }

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
        else if (Game?.Pk is { } session) UpdateFrom(session);
    }

    private void Handle(PkSession session, PkSession.Event news)
    {
        switch (news)
        {
            // A single null argument stands for an item's name, which is looked up by Id. With Id
            // 0 no line is written.
            case { Kind: EventKind.Chat, Args: [null] }:
                if (news.Id != 0) GameMessages.Line(ItemDb.Msg(news.Msg, ItemDb.Name((int)news.Id)), keep: true);
                break;
            case { Kind: EventKind.Chat }:
                var line = GameText.Format(news.Msg, news.Args);
                if (news.Msg is PkMessageIds.AllowedHere or PkMessageIds.NowAllowed)
                {
                    WithdrawWarning(); // that of the map before
                    warning = line;
                }
                GameMessages.Line(line, keep: true);
                break;
            case { Kind: EventKind.PkModeBox }:
                GameMessages.Ask(ItemDb.Msg(news.Msg), SwitchOn);
                break;
            // Drops the target only if the player who left killing mode is the selected one and
            // not the hero.
            case { Kind: EventKind.PkMode, On: false } when news.Id == World?.SelectedId && news.Id != session.HeroId:
                World.OnClearTarget();
                break;
        }
    }

    /// <summary>
    /// Runs when the question is answered, so it reads death and duel at that moment and not as
    /// they were when the question came up.
    /// </summary>
    private static void SwitchOn() =>
        Game?.Pk.SendMsgPkOn(dead: World?.HeroDead == true, vimuing: Game.Dungeon.Duel != DuelPhase.Idle, hidden: false);

    private void UpdateFrom(PkSession session)
    {
        session.Tick();
        while (session.Events.TryDequeue(out var news)) Handle(session, news);
        // Comes after the events, so a warning that was just added is also taken back if the map
        // doesn't allow PK.
        if (!session.PkAllow) WithdrawWarning();
        if (version != session.Version) ShowLoots(session);
        version = session.Version;
    }

    private void WithdrawWarning()
    {
        if (warning != null) GameSystems.I?.Lines.Withdraw(warning);
        warning = null;
    }

    private void ShowLoots(PkSession session)
    {
        List<PkSession.Loot> loots = [.. session.LootOrder.Select(id => session.LootDialogs[id])];
        // Hiding comes first, so that WindowOf can reuse these windows for new loots in the same
        // pass.
        foreach (var window in lootWins)
            if (window.Loot is { } shown && shown != testLoot && !loots.Contains(shown)) window.Hide();
        // The place also counts loots that are not shown yet: if the second of three isn't, the
        // others get places 0 and 2.
        foreach (var (place, loot) in loots.Index())
            if (loot.Shown) WindowOf(loot).ShowLoot(loot, place);
        if (testLoot != null) WindowOf(testLoot).ShowLoot(testLoot, 0);
    }

    private LootDialog WindowOf(PkSession.Loot loot)
    {
        // A window that already has this loot goes first, or the loot would appear twice. A closed
        // one is next, and a new one is made only when all are in use.
        var window = lootWins.Find(one => one.Loot == loot) ?? lootWins.Find(one => !one.Open);
        if (window == null) lootWins.Add(window = new LootDialog(this));
        return window;
    }
}
