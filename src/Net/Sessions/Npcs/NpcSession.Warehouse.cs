/*
 * Holds the warehouse side of the NPC session: loading its contents, buying pages and moving
 * money. RequestWarehouse starts the load, and the answer comes back through OnItem to
 * TakeWarehouse, which hands the items to the item session and keeps the money. The other answers
 * come through OnPyoguk. Load calls ForgetWarehouse, so the contents must be requested again after
 * each entry. State is changed before the events are raised, so handlers see the new values.
 */
namespace VQ.Net;

// The warehouse: its money and pages. Its items go to the item session.
public sealed partial class NpcSession
{
    public const ushort ShowPyoguk = 1;
    public const int WarehouseTabs = 5, WarehouseTabCells = 30;
    /// <summary>
    /// The end is one past the last cell: 90 + 5 * 30 = 240, so the cells are 90 to 239.
    /// </summary>
    public const int WarehouseStart = 90, WarehouseEnd = WarehouseStart + WarehouseTabs * WarehouseTabCells;

    /// <summary>
    /// A lower bound, not an exact length: longer messages are accepted.
    /// </summary>
    private const int ShortestContents = 13027;

    private readonly PendingRequest<MSG_WORD2> contents = new(game.PendingRequests, "the warehouse's contents", blocksDeal: true);

    private readonly PendingRequest<MSGBASE> nextPage = new(game.PendingRequests, "the warehouse's next page");

    /// <summary>The contents are known. They are asked for once for each entry into the world.</summary>
    public bool WarehouseLoaded { get; private set; }
    public bool WarehousePending => contents.Waiting;
    public uint WarehouseMoney { get; private set; }

    public int WarehouseRequests { get; private set; }
    public int MoneyRequests { get; private set; }

    public event Action? WarehouseReady;
    public event Action? WarehouseNoAnswer;
    /// <summary>With the pages that the hero owns now.</summary>
    public event Action<int>? WarehouseBought;
    public event Action? WarehouseBuyRefused;
    /// <summary>The money before and now.</summary>
    public event Action<uint, uint>? WarehouseMoneyChanged;
    public event Action? DepositRefused;
    public event Action? WithdrawalRefused;

    public bool RequestWarehouse(int npcUniqueIdx)
    {
        // Once loaded, the contents aren't requested again until ForgetWarehouse resets the flag.
        if (WarehouseLoaded || WarehousePending) return false;
        var request = new MSG_WORD2 { wData1 = (ushort)npcUniqueIdx, wData2 = ShowPyoguk };
        if (!Request(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_SYN, request)) return false;
        // Begun after a successful send, so a failed one leaves nothing pending and can be tried
        // again at once.
        contents.Begin(request, AnswerTimeoutMs, _ => WarehouseNoAnswer?.Invoke());
        WarehouseRequests++;
        return true;
    }

    /// <summary>The next page, at its price. One at a time.</summary>
    public bool BuyWarehousePage()
    {
        var request = new MSGBASE();
        if (nextPage.Waiting || !Request(MP.PYOGUK, P.MP_PYOGUK_BUY_SYN, request)) return false;
        nextPage.Begin(request, AnswerTimeoutMs);
        return true;
    }

    public bool Deposit(uint amount) => MoveMoney(P.MP_PYOGUK_PUTIN_MONEY_SYN, amount);

    public bool Withdraw(uint amount) => MoveMoney(P.MP_PYOGUK_PUTOUT_MONEY_SYN, amount);

    public bool OnPyoguk(Packet p)
    {
        if (Game.World is not { } world) return false;
        switch (p.Protocol)
        {
            case P.MP_PYOGUK_BUY_ACK:
                // Completed before the length check, so that even a malformed answer lets the
                // player buy again.
                nextPage.Complete();
                if (CheckAndCount(p.Length == MSG_BYTE.Length)) TakePage(world, p.Read(new MSG_BYTE()).bData);
                return true;

            case P.MP_PYOGUK_BUY_NACK:
                nextPage.Complete();
                WarehouseBuyRefused?.Invoke();
                return true;

            case P.MP_PYOGUK_PUTIN_MONEY_ACK or P.MP_PYOGUK_PUTOUT_MONEY_ACK:
                if (!CheckAndCount(p.Length == MSG_DWORD.Length)) return true;
                var before = WarehouseMoney;
                // The message carries the new balance, not the amount moved. With 500 stored and
                // 200 put in, it says 700, and the event gets 500 and 700.
                WarehouseMoney = p.Read(new MSG_DWORD()).dwData;
                Touch();
                WarehouseMoneyChanged?.Invoke(before, WarehouseMoney);
                return true;

            case P.MP_PYOGUK_PUTIN_MONEY_NACK:
                DepositRefused?.Invoke();
                return true;

            case P.MP_PYOGUK_PUTOUT_MONEY_NACK:
                WithdrawalRefused?.Invoke();
                return true;

            case P.MP_PYOGUK_INFO:
                if (!CheckAndCount(p.Length == MSG_BYTE.Length)) return true;
                // Sets the number of pages alone; whether the contents are loaded doesn't change.
                world.WarehousePages = p.Read(new MSG_BYTE()).bData;
                Touch();
                return true;

            default:
                return false;
        }
    }

    /// <summary>
    /// Leaves WarehouseMoney as it is until the acknowledgement brings the balance. An amount of
    /// zero sends nothing, and no pending request is kept, so several moves may be under way
    /// together.
    /// </summary>
    private bool MoveMoney(int protocol, uint amount)
    {
        if (amount == 0 || !Request(MP.PYOGUK, protocol, new MSG_DWORD { dwData = amount })) return false;
        MoneyRequests++;
        return true;
    }

    private void TakePage(WorldSession world, int pages)
    {
        // The server sends the total number of pages, so it replaces the old number instead of
        // being added to it.
        world.WarehousePages = pages;
        if (pages == 1) // a new warehouse is empty: no request is needed
        {
            WarehouseMoney = 0;
            WarehouseLoaded = true;
        }
        Touch();
        WarehouseBought?.Invoke(pages);
    }

    private bool TakeWarehouse(Packet p)
    {
        // Returning false leaves a message that is too short or wasn't requested to other readers.
        // It isn't counted in Guarded.
        if (p.Length < ShortestContents || !WarehousePending) return false;
        var contents = p.Read(new SEND_PYOGUK_ITEM_INFO());
        // The local variable hides the field of the same name, hence "this". Completing it first
        // means that WarehousePending is already false when the handlers run.
        this.contents.Complete();
        Game.Items.LoadWarehouse(contents);
        WarehouseLoaded = true;
        WarehouseMoney = contents.money;
        Touch();
        WarehouseReady?.Invoke();
        return true;
    }

    /// <summary>
    /// Ends both requests without raising their events. The number of pages belongs to the world
    /// session and isn't reset here.
    /// </summary>
    private void ForgetWarehouse()
    {
        WarehouseLoaded = false;
        contents.Complete();
        nextPage.Complete();
        WarehouseMoney = 0;
    }
}
