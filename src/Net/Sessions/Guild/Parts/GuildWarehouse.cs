/*
 * Keeps a local copy of one warehouse tab and of the guild's money. OpenWarehouse sets the tab,
 * empties the copy and asks for the contents, which OnContents takes in later. A move or a payment
 * changes nothing here until its answer comes: MoveItem only notes the item and both places in
 * moving, and OnMoved applies them. Item messages arrive through Receive, but the answer for
 * something taken out is an ordinary move answer and arrives through OnPlainMoveAck. Money answers
 * are bound in the constructor.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>The open tab of the guild's warehouse, and its money. Its items travel in the item category.</summary>
public sealed class GuildWarehouse : GuildPart
{
    private const int Closed = -1;
    private const int AddedLength = 203, RemovedLength = 195;

    private readonly Dictionary<int, ITEMBASE> storage = [];
    private readonly PendingRequest<MSG_BYTE> contents;
    private readonly PendingRequest<Move> moving;

    /// <summary>
    /// From is kept apart from the item because OnMoved overwrites the item's Position, and the
    /// answer is recognised by From, To and the item number together.
    /// </summary>
    private sealed record Move(ITEMBASE Item, int From, int To);

    internal GuildWarehouse(GuildSession guild, GameClient game) : base(guild, game)
    {
        contents = new(game.PendingRequests, "the guild's warehouse", blocksDeal: true);
        moving = new(game.PendingRequests, "a move to or from the guild's warehouse");
        On(P.MP_GUILD_PUTIN_MONEY_ACK, 121, OnMoney);
        On(P.MP_GUILD_PUTOUT_MONEY_ACK, 121, OnMoney);
    }

    /// <summary>-1 while it is closed.</summary>
    public int StorageTab { get; private set; } = Closed;

    /// <summary>The tab's contents were asked for and have not come.</summary>
    public bool StorageLocked => contents.Waiting;

    public uint Balance { get; private set; }

    /// <summary>By position.</summary>
    public IReadOnlyDictionary<int, ITEMBASE> Storage => storage;

    public bool IsOpen => StorageTab != Closed;

    public bool StorageMoving => moving.Waiting;

    public static bool IsWarehouseSlot(int position) => position is >= WarehouseStart and < WarehouseEnd;

    public bool OpenWarehouse(int tab)
    {
        if (Guild.HeroGuild == 0 || StorageLocked) return false;
        // Set before the request goes out, since OnContents drops an answer for another tab than
        // StorageTab. The old items go at once, so they never stand under the new tab.
        StorageTab = tab;
        storage.Clear();
        Guild.Touch();
        var request = new MSG_BYTE { bData = (byte)tab };
        if (!Send(P.MP_ITEM_GUILD_WAREHOUSE_INFO_SYN, request)) return false;
        contents.Begin(request, PendingRequests.AnswerMs, _ => OnContentsTimeout());
        return true;
    }

    public void SwitchWarehouseTab(int tab)
    {
        if (!IsOpen || StorageLocked) return;
        // The tab reported as left is worked out from the new one, not from StorageTab: going to 0
        // leaves 1, going to any other leaves 0.
        Leave(tab == 0 ? 1 : 0);
        OpenWarehouse(tab);
    }

    public void CloseWarehouse()
    {
        if (!IsOpen) return;
        // Without a world the server is told nothing, but the local state is still closed.
        if (Game.World != null) Leave(StorageTab);
        Shut();
    }

    public bool MoveItem(ITEMBASE? item, int to)
    {
        if (item == null || Game.Items.Busy || to == item.Position) return false;
        var request = new MSG_ITEM_MOVE_SYN { FromPos = item.Position, wFromItemIdx = item.wIconIdx, ToPos = (ushort)to };
        // The destination alone picks the message. Something put in is a guild move; something
        // taken out is a plain move, so its answer comes by way of OnPlainMoveAck.
        if (!Send(IsWarehouseSlot(to) ? P.MP_ITEM_GUILD_MOVE_SYN : P.MP_ITEM_MOVE_SYN, request)) return false;
        // Nothing was moved ahead of the answer, so a timeout has nothing to put back.
        moving.Begin(new(item, item.Position, to), PendingRequests.AnswerMs, _ => Guild.Touch());
        Guild.Touch();
        return true;
    }

    /// <param name="dealState">Whether the hero is dealing with the warehouse keeper.</param>
    public bool PutMoney(uint amount, bool deposit, bool dealState)
    {
        if (Game.World is not { } world || !dealState || world.MapNum != Guild.Location || !IsOpen) return false;
        // With 300 in hand a deposit of 500 becomes 300, and with nothing in hand no request is
        // sent. A withdrawal goes out as asked.
        if (deposit) amount = Math.Min(amount, world.Money);
        return amount > 0 && Guild.Send(deposit ? P.MP_GUILD_PUTIN_MONEY_SYN : P.MP_GUILD_PUTOUT_MONEY_SYN,
            new MSG_DWORD { dwData = amount });
    }

    internal void Load()
    {
        // Shut only abandons a move, whose answer would still be applied, so the move is cancelled
        // here as well.
        Shut();
        moving.Cancel();
        Balance = 0;
    }

    internal bool Receive(Packet p)
    {
        if (Game.World == null || p.Length < Framing.BaseSize) return false;
        switch (p.Protocol)
        {
            case P.MP_ITEM_GUILD_MOVE_ACK: OnMoved(p, taken: false); break;
            case P.MP_ITEM_GUILD_MOVE_NACK: EndMove(); break;
            case P.MP_ITEM_GUILD_WAREHOUSE_INFO_ACK: OnContents(p); break;
            case P.MP_ITEM_GUILD_WAREHOUSE_INFO_NACK: Unlock(); break;
            case P.MP_ITEM_ADDTO_GUILDWARE_NOTIFY: OnAdded(p); break;
            case P.MP_ITEM_DELETEFROM_GUILDWARE_NOTIFY: OnRemoved(p); break;
            default: return false;
        }
        return true;
    }

    /// <summary>What is taken out is answered like any move in the bag.</summary>
    internal bool OnPlainMoveAck(Packet p) => OnMoved(p, taken: true);

    internal void EndMove()
    {
        moving.Complete();
        Guild.Touch();
    }

    // Without its contents the warehouse can't be used, so it is closed.
    private void OnContentsTimeout()
    {
        Guild.Push(EventKind.WarehouseClosed);
        Game.Npc.ReportNoAnswer(contents);
    }

    private bool OnMoved(Packet p, bool taken)
    {
        if (p.Length < ItemMoves.MoveLength) return false;
        var done = p.Read(new MSG_ITEM_MOVE_SYN());
        // A plain answer counts only if the item came from a warehouse slot. Otherwise false is
        // returned, and ItemMoves treats the answer as a move within the bag.
        var asked = moving.CompleteMatching(m => m.From == done.FromPos && m.To == done.ToPos && m.Item.wIconIdx == done.wFromItemIdx
            && (!taken || IsWarehouseSlot(m.From)));
        if (asked is not var (item, from, to)) return false;

        // The old place is cleared before Position changes, and Position is set before Show, which
        // reads the slot and the tab from it.
        if (IsWarehouseSlot(from)) storage.Remove(from);
        else
        {
            Game.Items.ApplyInventoryTransfer(item, from, deposit: true);
            item.QuickPosition = 0;
        }
        item.Position = (ushort)to;
        if (IsWarehouseSlot(to)) Show(item);
        else Game.Items.ApplyInventoryTransfer(item, to, deposit: false);
        Guild.Touch();
        return true;
    }

    private void OnContents(Packet p)
    {
        if (!IsOpen || p.Length < GuildWarehouseTab.Length) return;
        var contents = p.Read(new GuildWarehouseTab());
        // A late answer may be for a tab that was closed since: open 0, close, open 1, and the
        // contents of 0 are dropped here while the wait for 1 goes on.
        if (contents.Tab != StorageTab) return;
        storage.Clear();
        foreach (var item in contents.Items)
            if (!item.IsEmpty) storage.TryAddBounded(item.Position, item);
        Balance = contents.Balance;
        Unlock();
    }

    private void OnAdded(Packet p)
    {
        if (p.Length < AddedLength) return;
        var body = p.AfterObject();
        // Eight bytes that aren't used here stand before the item record.
        body.Skip(sizeof(long));
        Show(body.Record<ITEMBASE>());
    }

    private void OnRemoved(Packet p)
    {
        // Only the record's position counts. If the open tab holds nothing there, nothing changes
        // and no one is told.
        if (p.Length >= RemovedLength && storage.Remove(p.AfterObject().Record<ITEMBASE>().Position)) Guild.Touch();
    }

    private void OnMoney(ByteReader body)
    {
        uint player = body.U32(), money = body.U32();
        // The balance is taken over whoever paid, but the money only when the player named is the
        // hero. The three numbers must be read in this order.
        if (player == World.HeroId) World.Money = money;
        Balance = body.U32();
        Game.Items.Touch(); // the bag beside it shows the hero's money
    }

    private void Show(ITEMBASE item)
    {
        // Whole division gives the tab: WarehouseStart + WarehouseCells is the first cell of tab
        // 1. While the warehouse is closed, StorageTab is -1 and no slot matches.
        if (!IsWarehouseSlot(item.Position) || (item.Position - WarehouseStart) / WarehouseCells != StorageTab) return;
        storage.TryAddBounded(item.Position, item);
        Guild.Touch();
    }

    private void Unlock()
    {
        contents.Complete();
        Guild.Touch();
    }

    private void Shut()
    {
        StorageTab = Closed;
        storage.Clear();
        moving.Abandon(); // its answer still moves the item into the bag, or out of it
        Unlock();
    }

    private void Leave(int tab) => Send(P.MP_ITEM_GUILD_WAREHOUSE_LEAVE, new MSG_BYTE { bData = (byte)tab });

    private bool Send(int protocol, MSGBASE request)
    {
        // The hero's id is stamped on each request here, so callers fill in only the rest.
        request.dwObjectID = Guild.HeroId;
        return Game.Send(MP.ITEM, protocol, request);
    }
}
