/*
 * Leads the player from a dungeon's keeper to the request to enter. StartEntrance opens the talk
 * and ShowEntrance lists the requirements; the enter button calls EntranceConnect, which either
 * asks about a party or goes on to EntranceSyn. That sends the request or reports what is missing.
 * Refusals found here and those from the session both end in OnRefused and share one set of codes.
 * The entrance shown is remembered in shownKind, so its page can be built again when a party has
 * been created.
 */
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The talk with a dungeon's keeper: what the dungeon requires, the question for a party, and the request to enter.</summary>
public sealed class EntranceTalk
{
    private const int NoData = 1, WrongLevel = 3, NoItem = 5, TooPoor = 6, NoParty = 9, LastCode = 11;
    private const int Failed = 2704, FirstReason = 2705, Levels = 2694, NeedsQuest = 2695, NeedsItem = 2696, Fee = 2697;
    private const int Nothing = 249, FindParty = 1086;
    private const int BagCells = 80;

    private readonly GameSystems hub;
    /// <summary>
    /// 0 means none; it is reset when the talk is forgotten.
    /// </summary>
    private int shownKind; // the entrance whose page or question is shown

    internal EntranceTalk(GameSystems hub)
    {
        this.hub = hub;
        Talk.Forgotten += () => shownKind = 0;
    }

    /// <summary>
    /// The kind alone isn't enough, since the page itself may no longer be open.
    /// </summary>
    public bool EntranceOpen => shownKind != 0 && Talk.CustomPageOpen;

    public int EntranceRequests { get; private set; }

    public int EntranceLocalRefusals { get; private set; }

    /// <summary>
    /// The start value stands for no refusal yet, because negative errors occur too.
    /// </summary>
    public int LastEntranceError { get; private set; } = int.MinValue;

    private NpcTalk Talk => hub.Talk;

    /// <summary>
    /// Codes 3 to 11 map to consecutive messages from FirstReason on, so NoItem (5) gives 2705 + 5
    /// - 3 = 2707. Any other code gives the general failure text.
    /// </summary>
    public static string EntranceErrorText(int error) => GameText.Msg(
        error is >= WrongLevel and <= LastCode ? FirstReason + error - WrongLevel : Failed,
        error == NoParty ? Txt.DungeonParty : Txt.DungeonFail);

    /// <returns>False while the tables are still loading.</returns>
    public bool StartEntrance(NpcTalkTarget? keeper)
    {
        // Both tables are needed for the page, so the talk doesn't begin until they are ready.
        if (keeper == null || !DungeonDb.Ready || !NpcDb.Ready) return false;
        Talk.Begin(keeper);
        ShowEntrance(keeper.Unique);
        return true;
    }

    public void ShowEntrance(int kind)
    {
        if (DungeonDb.Entrance(kind) is not { } entrance)
        {
            Talk.Notice(EntranceErrorText(NoData));
            hub.Deals.End();
            return;
        }
        var none = GameText.Msg(Nothing, "-");
        // Dialogue lines holding only the "^s" mark are dropped, and the four requirements follow
        // the keeper's words.
        string[] lines =
        [
            .. NpcDb.Dialogue(entrance.MsgIndex).Where(line => line.Trim() != "^s"),
            GameText.Fmt(Levels, "Lv {0} ~ {1}", entrance.MinLevel, entrance.MaxLevel),
            GameText.Fmt(NeedsQuest, "{0}", entrance.Quest != 0 ? $"#{entrance.Quest}" : none),
            GameText.Fmt(NeedsItem, "{0}", entrance.Item != 0 ? ItemDb.Name(entrance.Item) : none),
            GameText.Fmt(Fee, "{0}", entrance.Money),
        ];
        // The title is the name of the dungeon behind the portal. Without a portal or a name, the
        // talk's own name is used.
        var title = DungeonDb.Info(GameTables.Portal(kind)?.ToMap ?? 0) is { Name.Length: > 0 } dungeon ? dungeon.Name : Talk.TalkName();
        Talk.ShowCustom(title, lines, [Txt.DungeonEnter, Txt.Cancel], [() => EntranceConnect(kind), Talk.OnNpcClose]);
        shownKind = kind;
    }

    /// <summary>
    /// The party question comes only if nothing else is missing. Otherwise EntranceSyn finds the
    /// same refusal again and shows it.
    /// </summary>
    public void EntranceConnect(int kind)
    {
        // Founding a party doesn't help if anything else is missing.
        if (Refusal(kind) == 0 && hub.Game!.Dungeon.PartyIdx == 0) ShowPartyQuestion(kind);
        else EntranceSyn(kind);
    }

    public void ShowPartyQuestion(int kind)
    {
        Talk.ShowCustom(Talk.TalkName(), [EntranceErrorText(NoParty)], ["สร้างปาร์ตี้", ItemDb.Msg(FindParty), Txt.Cancel],
            [() => LeaveFor(hud => hud.OpenPartyIcon()), () => LeaveFor(hud => hud.OpenPartyMatching()), Talk.OnNpcClose]);
        shownKind = kind;
    }

    public void EntranceSyn(int kind)
    {
        // Worked out afresh, because level, money or bag may have changed since the page was
        // shown.
        var refusal = Refusal(kind);
        if (refusal == 0) Request(kind);
        else
        {
            EntranceLocalRefusals++;
            OnRefused(refusal);
        }
        hub.Deals.End();
    }

    internal void Bind(DungeonSession session)
    {
        session.EntranceRefused += OnRefused;
        session.PartyCreated += _ =>
        {
            // Rebuilds the page for the same entrance, so the player can go on to enter with the
            // new party.
            if (EntranceOpen) ShowEntrance(shownKind);
        };
        session.PartyCreateRefused += _ =>
        {
            if (shownKind != 0) Talk.OnNpcClose();
        };
    }

    /// <returns>Why the hero can't go in, whether in a party or not; 0 for no reason.</returns>
    private int Refusal(int kind)
    {
        // The first failing check decides the code: missing data, then level, money and item. A
        // missing party is not among them; EntranceConnect looks at that itself.
        if (hub.Game?.World is not { } world) return NoData;
        if (DungeonDb.Entrance(kind) is not { } entrance || GameTables.Portal(kind) == null) return NoData;
        if (world.Level < entrance.MinLevel || world.Level > entrance.MaxLevel) return WrongLevel;
        if (world.Money < entrance.Money) return TooPoor;
        return CellOf(entrance.Item) < 0 ? NoItem : 0;
    }

    private void Request(int kind)
    {
        // The entrance and portal are taken as present because Refusal has just returned 0 for
        // this kind.
        var item = DungeonDb.Entrance(kind)!.Item;
        if (hub.Game!.Dungeon.RequestEntrance(kind, item, CellOf(item), GameTables.Portal(kind)!.ToMap)) EntranceRequests++;
    }

    /// <summary>Where the bag holds the item: -1 if it doesn't, and 0 for an entrance that takes none.</summary>
    private int CellOf(int item) => item == 0
        ? 0
        : Enumerable.Range(0, BagCells).FirstOrDefault(position => hub.Game!.Items.At(position)?.InfoIdx == item, -1);

    private void OnRefused(int error)
    {
        LastEntranceError = error;
        // A negative error means that no answer came, so it gets its own text instead of a refusal
        // reason.
        Talk.Notice(error < 0 ? Txt.NpcNoAnswer : EntranceErrorText(error));
    }

    private void LeaveFor(Action<HudUxel> open)
    {
        // The talk is closed before the party window opens. Without a HUD, closing is all that
        // happens.
        Talk.OnNpcClose();
        if (hub.GameHud is { } hud) open(hud);
    }
}
