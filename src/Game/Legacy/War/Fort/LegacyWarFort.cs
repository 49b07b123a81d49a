using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;
using Kind = VQ.Net.FortWarSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>The windows and seals of the war for a fort; shows what its session reports.</summary>
public sealed class LegacyWarFort : WarKit
{
    private const int SiegeStoreLink = 4, FirstFortLink = 5, LastFortLink = 7, AskEngrave = 1046;

    private static LegacyWarFort? i;

    private readonly FortEngraveWindow engrave;
    private readonly FortClock clock;
    private readonly FortStoreWindow store;
    private readonly FortSeals seals = new();
    /// <summary>
    /// The name last passed to the world. It lets Tick pass a null once after the session drops its
    /// name, and then stop. With no world view it stays unchanged, so the name is tried again.
    /// </summary>
    private string? appliedName;
    /// <summary>
    /// The values from the previous tick, by which Tick notices the moment of a change.
    /// </summary>
    private bool wasDead, engraving;

    public LegacyWarFort() : base("Legacy fort war")
    {
        engrave = new(this);
        clock = new(this);
        store = new(this);
    }

    public static LegacyWarFort? I => i is { Alive: true } ? i : null;

    public static bool Available => Loads("FortWarEngraveDlg", "FortWarTimeDlg", "FortWarWareHouseDlg");

    public static bool HoldsDeal => I is { AnyHoldsDeal: true };

    public static bool EngraveOpen => I is { engrave.Open: true };
    public static bool TimeOpen => I is { clock.Wanted: true };
    public static bool WareOpen => I is { store.Open: true };

    private static WorldSync? WorldView => GameSystems.I?.WorldView;

    public static LegacyWarFort Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>
    /// Picks the seal first, since the request sent on yes carries no seal of its own.
    /// </summary>
    public static bool SymbolTalk(NpcTalkTarget seal)
    {
        if (Game is not { FortWar: var war } || !Available) return false;
        war.PickSymbol(seal.Unique, seal.Id);
        GameSystems.I?.GuildNpc.Ask(ItemDb.Msg(AskEngrave), () => war.EngraveStartSyn(), endOnYes: false);
        return true;
    }

    /// <param name="link">Number of the link in a warehouse keeper's talk.</param>
    public static bool WarehouseEntry(int link)
    {
        // Link 4 asks for the siege store. Links 5 to 7 count up from FortWare1, so link 6 asks
        // for FortWare1 + 1.
        if (link is < SiegeStoreLink or > LastFortLink || Game is not { FortWar: var war } || !Available) return false;
        if (link == SiegeStoreLink) war.AskSiegeWare();
        else war.AskFortWare(FortWarSession.FortWare1 + link - FirstFortLink);
        // Opens the bag if it is closed; the check matters because the call is a toggle.
        if (GameSystems.I?.ItemUi is { InventoryOpen: false } bag) bag.ToggleInventory();
        return true;
    }

    public static void CloseWare() => I?.store.Close();

    /// <summary>
    /// Fills the session with sample values and opens a window without asking the server: 60
    /// seconds for the engraving, 30 minutes for the clock.
    /// </summary>
    public static void TestOpen(string which)
    {
        if (Game is not { FortWar: var war } || !Available) return;
        switch (which)
        {
            case "engrave":
                war.EngraveBasic = 60;
                war.EngraveEndsMs = war.Now() + 60_000;
                Get().engrave.Begin();
                break;
            case "time":
                war.TimeName = war.MasterName;
                war.WarEndsMs = war.Now() + 1_800_000;
                Get().clock.Begin();
                break;
            case "ware":
                war.Warehouse.WareKind = FortWarehouse.KindSiege;
                Get().store.Begin();
                break;
        }
    }

    public static void TestCloseAll()
    {
        I?.Forget();
        I?.Leave();
    }

    protected override void Tick(GameClient game)
    {
        var war = game.FortWar;
        while (war.Events.TryDequeue(out var e)) Handle(game, e);
        seals.SyncActors(war, WorldView);
        // Each frame, because the hero and the other players appear after the war is known.
        if (war.PlayerName != null || appliedName != null) WorldView?.ApplyFortName(appliedName = war.PlayerName);
        var dead = WorldView?.HeroDead == true;
        // Sends the cancel at the moment of death, not on each tick that the hero stays dead.
        if (dead && !wasDead && (engrave.Open || war.HeroEngraveState)) war.EngraveCancelSyn();
        wasDead = dead;
        // Closes the window when the engraving state falls from true to false. A window opened
        // before the state is set is therefore left alone.
        if (engraving && !war.HeroEngraveState) engrave.End();
        engraving = war.HeroEngraveState;
        engrave.Tick();
        clock.Tick();
        store.Tick();
    }

    protected override void Leave()
    {
        appliedName = null;
        engrave.End();
        HideAll();
    }

    /// <summary>
    /// The clock is ended here and not by name in Leave, which ends the engraving window and calls
    /// HideAll.
    /// </summary>
    protected override void Forget() => clock.End();

    private static string OfMap(FortWarSession.Event e) => GuildText.Format(e.Msg, GameTables.MapName((int)e.Data));

    private void Handle(GameClient game, FortWarSession.Event e)
    {
        switch (e.Kind)
        {
            // The order of the chat cases matters: ready text wins, then a dropped item, whose
            // number becomes a name, and the last case formats the rest.
            case Kind.Chat when e.Text != "": GameMessages.Line(e.Text, keep: true); break;
            case Kind.Chat when e.Msg == FortWarSession.ItemDropped: GuildText.Chat(e.Msg, ItemDb.Name((int)e.Data)); break;
            case Kind.Chat: GuildText.Chat(e.Msg, e.Args); break;
            case Kind.ChatMap: GameMessages.Line(OfMap(e), keep: true); break;
            case Kind.JoinBox:
                var war = game.FortWar;
                GameMessages.Call(this, OfMap(e), yes =>
                {
                    if (yes) war.JoinSyn();
                }, () => war.MoveMapNum != 0);
                break;
            case Kind.EndDeal: game.Npc.EndDeal(); break;
            case Kind.TimeShow: clock.Begin(); break;
            case Kind.TimeHide: clock.End(); break;
            case Kind.TimeName: clock.Redraw(); break;
            case Kind.EngraveShow: engrave.Begin(); break;
            case Kind.EngraveHide: engrave.End(); break;
            case Kind.Ware: store.Begin(); break;
            case Kind.WareChanged or Kind.WareEnable: store.Redraw(); break;
            case Kind.Effect: WorldView?.PlayObjectEffect(e.Data, e.Text); break;
            case Kind.HeroStop: WorldView?.HeroMoveStop(); break;
        }
    }
}
