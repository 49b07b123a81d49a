namespace VQ.Net;

/// <summary>Bounties on killers, and the right to hunt them.</summary>
public sealed partial class WantedSession(GameClient game) : QueueSession<WantedSession.Event>(game, MP.WANTED)
{
    public const int MaxWanted = 20; // rights
    public const int PerPage = 12, PageUnit = 5;
    public const uint Charge = 500, MinPrize = 1_000, MaxPrize = 1_000_000;
    public const int FullVolunteer = 1;

    /// <summary>A mall item. While it works, the wanted may be fought where no player may be killed.</summary>
    public const ushort Warrant = 55387;

    public const int NameSize = 17, DateSize = 11;

    /// <summary>Which list is shown.</summary>
    public enum Mode { None = -1, Npc, My, Search }

    /// <summary>The progress of a bounty on the hero's killer. Done means refused.</summary>
    public enum Wait { None, Start, Waiting, Done }

    public enum EventKind
    {
        Chat,
        MoneyChat,
        /// <summary>The rows have changed; Open asks for the window.</summary>
        NpcList,
        /// <summary>The hero may put a bounty on the killer.</summary>
        Regist,
        /// <summary>The hero's rights have changed.</summary>
        Names,
    }

    public sealed record Event(EventKind Kind, int Msg, bool Open, object[] Args);

    /// <summary>The right to hunt a wanted player.</summary>
    public sealed record Entry(uint WantedIdx, uint ChrId, string Name, string Date);

    /// <param name="Volunteers">How many hold the right.</param>
    public sealed record Row(uint WantedIdx, string Name, uint Prize, int Volunteers);

    /// <summary>The hero's rights.</summary>
    public List<Entry> List { get; } = [];

    /// <summary>The case against the hero; 0 for none.</summary>
    public uint HeroWantedIdx { get; private set; }

    public uint MurdererId { get; private set; }
    public string MurdererName { get; private set; } = "";
    public Wait Waiting { get; private set; }

    public Mode NpcMode { get; private set; } = Mode.None;
    public IReadOnlyList<Row> Rows { get; private set; } = [];
    public int TotalPage { get; private set; }

    /// <summary>The page that was last asked for.</summary>
    public int CurPage { get; private set; }

    public int OrderType { get; set; }

    private uint Money => Game.World?.Money ?? 0;

    public bool IsInList(uint idx) => NameOf(idx) != null;

    public bool IsChrIdInList(uint id)
    {
        foreach (var right in List)
            if (right.ChrId == id) return true;
        return false;
    }

    public string? NameOf(uint idx) => List.Find(right => right.WantedIdx == idx)?.Name;

    public bool RegistKillerSyn(uint prize)
    {
        if (prize is < MinPrize or > MaxPrize) return Refuse(PkMessageIds.PrizeOutOfRange);
        if (Waiting != Wait.Start) return false;
        if (Money < prize) return Refuse(PkMessageIds.TooPoor);
        if (!Send(P.MP_WANTED_REGIST_SYN, new MSG_DWORD2 { dwData1 = MurdererId, dwData2 = prize })) return false;
        ForgetMurderer(Wait.Waiting);
        return true;
    }

    public void RegistCancel() => Send(P.MP_WANTED_REGIST_CANCEL, new MSGBASE());

    public void ForgetMurderer(Wait next = Wait.None)
    {
        MurdererId = 0;
        Waiting = next;
    }

    public bool BuyWantedRightSyn(uint idx)
    {
        if (Money < Charge) return Refuse(PkMessageIds.TooPoor);
        if (List.Count >= MaxWanted) return Refuse(PkMessageIds.RightsFull);
        if (IsInList(idx)) return Refuse(PkMessageIds.RightHeld);
        if (HeroWantedIdx != 0) return Refuse(PkMessageIds.HeroWanted);
        return Send(P.MP_WANTED_BUYRIGHT_SYN, new MSG_DWORD { dwData = idx });
    }

    public bool GiveUpWantedRightSyn(uint idx) => IsInList(idx) && Send(P.MP_WANTED_GIVEUPRIGHT_SYN, new MSG_DWORD { dwData = idx });

    public void SortWantedListSyn(int page)
    {
        if (page >= 1) AskPage(page, P.MP_WANTED_ORDERLIST_SYN, new OrderSyn { Page = (ushort)page, Type = (byte)OrderType });
    }

    public void MyWantedListSyn(int page) => AskPage(page, P.MP_WANTED_MYLIST_SYN, new MSG_WORD { wData = (ushort)page });

    public void SearchSyn(string? name, int page)
    {
        if (!string.IsNullOrEmpty(name)) AskPage(page, P.MP_WANTED_SEARCH_SYN, new NameWord { Name = name, Page = (ushort)page });
    }

    public void ShowSearchMode() => ShowPage(Mode.Search, [], 0);

    public void ShowWantMode(Mode mode) => NpcMode = mode;

    /// <summary>The rights and the page stay.</summary>
    public void Reset()
    {
        ForgetMurderer();
        Events.Clear();
        Touch();
    }

    // The server may tell the rights before the hero's record.
    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    protected internal override void LeaveWorld()
    {
        base.LeaveWorld();
        List.Clear();
        HeroWantedIdx = 0;
    }

    private void AskPage(int page, int protocol, MSGBASE request)
    {
        if (Send(protocol, request)) CurPage = page;
    }

    private void ShowPage(Mode mode, IReadOnlyList<Row> rows, int total)
    {
        NpcMode = mode;
        Rows = rows;
        TotalPage = total;
        if (total == 0) CurPage = 0;
        Enqueue(new(EventKind.NpcList, 0, Open: mode == Mode.Npc, []));
    }

    private void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, false, args));

    private void Chat(int msg, params object[] args) => Push(EventKind.Chat, msg, args);

    private bool Refuse(int msg)
    {
        Chat(msg);
        return false;
    }
}
