/*
 * Runs one `Loot` for each dead player on offer, and takes lost items out of the hero's bag.
 * `Receive` opens a loot on an offer, `Select` sends a pick, and the answer reveals the cell and
 * frees the next pick. `Tick` runs the clocks and closes what has run out. `Dialogs` and `Order`
 * hold the same ids and must change together, because `Tick` looks up each id of `Order` in
 * `Dialogs`. Being looted by others is a separate matter, kept as a wait.
 */
using static VQ.Net.PkSession;

namespace VQ.Net;

/// <summary>What the hero takes from players killed by the hero, and what others take from the hero.</summary>
internal sealed class PkLooting(GameClient game, PkSession session)
{
    private const int MostDialogs = 16; // each is a window
    private const int MoneyEffect = 28, TitanMoneyEffect = 3268, ExpEffect = 81, TitanExpEffect = 3319;
    /// <summary>
    /// 2,000 + 10,000 + 5,000 = 17,000 ms: the delay, the time a loot is shown, and some to spare.
    /// </summary>
    private const int LongestLooting = LootDelay + LootLimit + 5_000; // ms
    private const int ItemAnswerSize = 102; // bytes from the item to its records

    /// <summary>
    /// Nothing is sent for this wait. It serves as a flag with a time limit, so `Looted` turns
    /// false even if the end is never announced.
    /// </summary>
    private readonly PendingRequest<MSGBASE> beingLooted = new(game.PendingRequests, "the end of being looted");

    public Dictionary<uint, Loot> Dialogs { get; } = [];

    public List<uint> Order { get; } = [];

    public bool Looted => beingLooted.Waiting;

    /// <summary>
    /// The distance is checked before `Pick`, so a try from too far away costs no pick. A cell
    /// already chosen, or a pick still unanswered, is ignored without a line.
    /// </summary>
    public void Select(uint diePlayer, int cell, float distance)
    {
        if (Of(diePlayer) is not { } loot || !loot.MayPick(cell)) return;
        if (distance > LootDistance)
        {
            session.Chat(PkMessageIds.TooFar);
            return;
        }
        // Takes one chance and blocks further picks until an answer comes. The last chance ends
        // the loot, but its window stays until the server or the clock closes it.
        loot.Pick(cell);
        session.Send(P.MP_PK_LOOTING_SELECT_SYN, new MSG_DWORD2 { dwData1 = diePlayer, dwData2 = cell });
        session.Touch();
    }

    /// <summary>
    /// An id without a loot does nothing, so closing twice gives one event. `Finish` marks the
    /// removed loot as ended for whoever still holds it.
    /// </summary>
    public void Close(uint diePlayer, bool tellServer)
    {
        if (!Dialogs.Remove(diePlayer, out var loot)) return;
        loot.Finish();
        Order.Remove(diePlayer);
        session.Push(EventKind.LootClose, id: diePlayer);
        if (tellServer) Decline(diePlayer);
    }

    public void Tick()
    {
        if (Order.Count == 0) return;
        var now = NetClock.Now();
        // A copy, because `Close` removes ids from `Order` during the loop.
        foreach (var id in Order.ToArray())
        {
            // A shown loot loses at most one second per call. At 1 ms, 9,999 / 1,000 gives 9 and
            // `Time` falls from 10 to 9; at 9,001 ms, 999 / 1,000 gives 0 and the loot is closed.
            if (Dialogs[id].Advance(now)) session.Touch();
            if (Dialogs[id].Time <= 0) Close(id, tellServer: true);
        }
    }

    /// <summary>
    /// Drops the loots without close events and without telling the server.
    /// </summary>
    public void Reset()
    {
        beingLooted.Complete();
        Dialogs.Clear();
        Order.Clear();
    }

    /// <summary>A message that is cut short is not taken.</summary>
    public bool Receive(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_PK_LOOTING_START when r.Need(4): OnOffered(r.U32()); break;
            case P.MP_PK_LOOTING_ITEMLOOTING when r.Need(ItemAnswerSize): OnItem(p.Read(new LootedItem())); break;
            case P.MP_PK_LOOTING_MOENYLOOTING when r.Need(12): OnAmount(LikMoney, p.Read(new MSG_DWORD3())); break;
            case P.MP_PK_LOOTING_EXPLOOTING when r.Need(12): OnAmount(LikExp, p.Read(new MSG_DWORD3())); break;
            case P.MP_PK_LOOTING_NOLOOTING when r.Need(8): OnNothing(Of(r.U32()), r.U32()); break;
            case P.MP_PK_LOOTING_NOINVENSPACE when r.Need(4): OnRefused(r.U32(), PkMessageIds.NoRoom); break;
            // The arguments are read from left to right: first the dead player's id, then the
            // error code. Codes other than the distance one give no line.
            case P.MP_PK_LOOTING_ERROR when r.Need(8): OnRefused(r.U32(), r.U32() == ErrOverDistance ? PkMessageIds.TooFar : 0); break;
            case P.MP_PK_LOOTING_ENDLOOTING when r.Need(4): OnEnded(r.U32()); break;

            case P.MP_PK_LOOTING_BEINGLOOTED when r.Need(4): OnBeingLooted(r.U32()); break;
            case P.MP_PK_LOOTING_ITEMLOOTED when r.Need(2): session.ChatOfItem(PkMessageIds.ItemLost, Lose(r.U16())); break;
            case P.MP_PK_LOOTING_MOENYLOOTED when r.Need(12): session.Chat(PkMessageIds.MoneyLost, LiveMiscSession.Comma(Amount(p))); break;
            case P.MP_PK_LOOTING_EXPLOOTED when r.Need(12): session.Chat(PkMessageIds.ExpLost, Amount(p)); break;
            case P.MP_PK_DESTROY_ITEM when r.Need(3):
                OnDestroyed(r.U16(), r.Bool() ? PkMessageIds.ItemDestroyed : PkMessageIds.NoRoom); break;
            default: return false;
        }
        return true;
    }

    private static uint Amount(Packet p) => p.Read(new MSG_DWORD3()).dwData3;

    private Loot? Of(uint diePlayer) => Dialogs.GetValueOrDefault(diePlayer);

    private string? NameInSight(uint id) => game.World!.Find(id)?.Character?.BaseObjectInfo.ObjectName;

    private void Decline(uint diePlayer) => session.Send(P.MP_PK_LOOTING_ENDLOOTING, new MSG_DWORD { dwData = diePlayer });

    private void OnOffered(uint diePlayer)
    {
        // `&&` binds tighter than `||`: with automatic closing each offer is declined, otherwise
        // only a new player's offer when 16 loots are open.
        if (game.Lookups.Hero.AutoCloseLoot || Dialogs.Count >= MostDialogs && !Dialogs.ContainsKey(diePlayer))
        {
            Decline(diePlayer);
            return;
        }
        // A repeated offer replaces the old loot. Without this its id would stand in `Order`
        // twice; now it moves to the end with fresh cells and a fresh clock.
        Close(diePlayer, tellServer: false);
        Dialogs[diePlayer] = new(diePlayer, NameInSight(diePlayer) ?? "", session.Hero?.BadFame ?? 0);
        Order.Add(diePlayer);
        session.Push(EventKind.LootOpen, id: diePlayer);
    }

    private void OnItem(LootedItem m)
    {
        var options = new CAddableInfoList();
        foreach (var entry in m.AddableInfo.Entries())
        {
            if (entry.InfoKind is AddableInfoKind.ItemOption or AddableInfoKind.ItemRareOption or AddableInfoKind.ItemStoneOption)
                options.Add(entry.InfoKind, entry.InfoData);
        }
        game.Items.ReadLinkOptions(options);
        game.Items.ApplyInventoryTransfer(m.Item, m.Item.Position, deposit: false);
        // The window may have been closed by now; the item still goes into the bag and is
        // announced.
        Of(m.DiePlayer)?.Reveal(m.Cell, LikItem, m.Item.wIconIdx);
        session.ChatOfItem(PkMessageIds.ItemTaken, m.Item.wIconIdx);
        session.Push(EventKind.Looted, LikItem, m.Item.wIconIdx);
    }

    /// <param name="m">The dead player's id, the cell and the amount, in this order.</param>
    private void OnAmount(int kind, MSG_DWORD3 m)
    {
        Of(m.dwData1)?.Reveal(m.dwData2, kind);
        if (kind == LikMoney)
        {
            session.Chat(PkMessageIds.MoneyTaken, LiveMiscSession.Comma(m.dwData3));
            FxQueue.Play(session.HeroId, MoneyEffect, TitanMoneyEffect);
        }
        else
        {
            session.Chat(PkMessageIds.ExpTaken, m.dwData3);
            FxQueue.Play(session.HeroId, ExpEffect, TitanExpEffect);
        }
        session.Push(EventKind.Looted, kind);
    }

    /// <summary>
    /// `Reveal` ignores a cell out of range and then leaves the pick pending, hence the second
    /// `ClearPending`. An empty cell doesn't use up a find.
    /// </summary>
    private static void OnNothing(Loot? loot, uint cell)
    {
        loot?.Reveal(cell, LikNone);
        loot?.ClearPending();
    }

    /// <param name="msg">0 for no line.</param>
    private void OnRefused(uint diePlayer, int msg)
    {
        // Allows the next pick, but the chance is not given back and the cell stays selected.
        Of(diePlayer)?.ClearPending();
        if (msg != 0) session.Chat(msg);
    }

    private void OnEnded(uint id)
    {
        // The hero's own id means that others have finished looting the hero; any other id names a
        // dead player whose window is to close.
        if (id == session.HeroId) beingLooted.Complete();
        Close(id, tellServer: false);
    }

    private void OnBeingLooted(uint looter)
    {
        // A looter out of sight has no name to show, but the wait begins all the same.
        if (NameInSight(looter) is { } name) session.Chat(PkMessageIds.BeingLooted, name);
        beingLooted.Begin(new(), LongestLooting);
    }

    private void OnDestroyed(int position, int msg)
    {
        var item = Lose(position);
        if (item != 0) session.ChatOfItem(msg, item);
    }

    /// <returns>The kind of the item that lay there; 0 for none.</returns>
    private uint Lose(int position)
    {
        // An empty slot gives 0 and changes nothing. Otherwise the item is taken out, and its kind
        // is returned for the line in the chat.
        if (game.Items.At(position) is not { } item) return 0;
        game.Items.ApplyInventoryTransfer(item, position, deposit: true);
        return item.wIconIdx;
    }
}
