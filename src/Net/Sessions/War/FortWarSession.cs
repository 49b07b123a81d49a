namespace VQ.Net;

/// <summary>The war for the forts with its three seals, and the tax of the fort that a map belongs to.</summary>
public sealed partial class FortWarSession : WarSession<FortWarSession.Event>
{
    public const int SymbolKind = 17, SymbolUniqueStart = 15001, FortWare1 = 2100000001;
    public const uint SymbolIdStart = 2684364560;
    public const int ItemDropped = 1760; // the message that names the item in its event's data

    public enum EventKind
    {
        Chat, ChatMap, JoinBox, EndDeal, Symbols, TimeShow, TimeHide, TimeName, EngraveShow, EngraveHide, Ware, WareChanged, WareEnable,
        Names, Effect, HeroStop,
    }

    /// <param name="Data">A map, an item, seconds or an object.</param>
    public sealed record Event(EventKind Kind, int Msg, object[] Args, string Text = "", uint Data = 0);

    public sealed record Symbol(int Index, string Name, float X, float Z)
    {
        public int Unique => SymbolUniqueStart + Index;

        public uint Id => SymbolIdStart + (uint)Index;
    }

    private const uint LongestEngraving = 600; // seconds

    private readonly PendingRequest<MSGBASE> engraving;
    private readonly PendingRequest<MSG_NAME_DWORD2> joining;

    public FortWarSession(GameClient game) : base(game, MP.FORTWAR, "a fort's seal or warehouse")
    {
        engraving = new(game.PendingRequests, "the end of an engraving in a fort");
        joining = new(game.PendingRequests, "the way into a fort's war");
        Warehouse = new(this, game);
    }

    public FortWarehouse Warehouse { get; }

    /// <summary>The fort that the present map belongs to, 0 for none.</summary>
    public uint RelationFortIdx { get; set; }

    /// <summary>In hundredths of a per cent.</summary>
    public uint TaxRate { get; set; }

    /// <summary>The war that the hero was asked to join, 0 for none.</summary>
    public int MoveMapNum { get; private set; }
    public uint MoveMapChannel { get; private set; } // as the server has announced it

    public bool WarStart { get; set; }
    public uint GuildIdx { get; private set; }
    public string MasterName { get; private set; } = "";
    public string CharacterName { get; private set; } = "";
    public bool CustomNick { get; private set; }
    public Symbol?[] Symbols { get; } = new Symbol?[FortWarStart.Seals];

    /// <summary>The seal that the hero has chosen.</summary>
    public int UniqueNpc { get; private set; }
    public uint NpcId { get; private set; }

    /// <summary>In ms; it may wrap.</summary>
    public Func<uint> Now { get; set; } = static () => (uint)NetClock.Now();
    public uint WarEndsMs { get; set; }
    public string TimeName { get; set; } = "";
    public uint EngraveEndsMs { get; set; }

    /// <summary>The length of the engraving, in seconds.</summary>
    public float EngraveBasic { get; set; } = 1;
    public bool HeroEngraveState => engraving.Waiting;

    /// <summary>What every player is called during the war, or null.</summary>
    public string? PlayerName => WarStart && CustomNick && CharacterName != "" ? CharacterName : null;

    /// <summary>Whole seconds until a time of <see cref="Now"/>.</summary>
    public int Remaining(uint end) => Math.Max(0, (int)(end - Now()) / 1000);

    public uint TaxForBuy(uint money) => RelationFortIdx == 0 ? money : money + Tax(money);

    public uint TaxForSell(uint money) => RelationFortIdx == 0 ? money : money - Tax(money);

    public void Init()
    {
        MoveMapNum = 0;
        MoveMapChannel = RelationFortIdx = TaxRate = 0;
        Array.Clear(Symbols);
        WarStart = false;
        engraving.Complete();
        Touch();
    }

    public bool JoinSyn() => MoveMapNum != 0 && Join(MoveMapChannel);

    /// <summary>
    /// A server may count the channel from 0 or from 1 when it announces it: after a refusal the next number is tried.
    /// </summary>
    /// <returns>False when the way is refused for good.</returns>
    public bool TryOtherChannel() =>
        joining.Complete() is { } refused && refused.dwData1 == MoveMapNum && refused.dwData2 == MoveMapChannel && Join(MoveMapChannel + 1);

    public void PickSymbol(int unique, uint id)
    {
        UniqueNpc = unique;
        NpcId = id;
    }

    public bool EngraveStartSyn() =>
        ExpectAnswer(InWorld && Game.Send(MP.FORTWAR, P.MP_FORTWAR_ENGRAVE_START_SYN, new MSGBASE(HeroId), cyptKey: (ushort)UniqueNpc));

    public bool EngraveCancelSyn() => Send(P.MP_FORTWAR_ENGRAVE_CANCEL_SYN);

    public bool AskFortWare(int fort) => ExpectAnswer(Send(P.MP_FORTWAR_WAREHOUSE_INFO_SYN, (uint)fort));

    public bool AskSiegeWare() => ExpectAnswer(Send(P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_SYN));

    public bool WareLeave() => Send(P.MP_FORTWAR_WAREHOUSE_LEAVE);

    public Symbol? SymbolOf(uint id) => Array.Find(Symbols, symbol => symbol?.Id == id);

    private bool Join(uint channel)
    {
        var request = new MSG_NAME_DWORD2 { dwObjectID = HeroId, dwData1 = (uint)MoveMapNum, dwData2 = channel };
        if (!InWorld || !Game.Send(MP.MOVE, P.MP_MOVE_RECONN_SYN, request)) return false;
        joining.Begin(request, PendingRequests.AnswerMs);
        return true;
    }

    public void AddSymbol(int index, float x, float z, string? name)
    {
        if (Symbols[index] != null) return;
        WarStart = true;
        Symbols[index] = new(index, name ?? "", x, z);
        Push(EventKind.Symbols);
    }

    public void RemoveSymbol(int index)
    {
        if (Symbols[index] == null) return;
        Symbols[index] = null;
        WarStart = false;
        Push(EventKind.Symbols);
    }

    public void Push(EventKind kind, int msg = 0, uint data = 0) => Enqueue(new(kind, msg, [], Data: data));

    /// <param name="msg">0 for no line.</param>
    public void Chat(int msg, params object[] args)
    {
        if (msg != 0) Enqueue(new(EventKind.Chat, msg, args));
    }

    public void Effect(uint id, string script) => Enqueue(new(EventKind.Effect, 0, [], script, id));

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero)
    {
        Init();
        Game.DeliverEntryFortPackets();
    }

    // In single precision, as on the server.
    private uint Tax(uint money) => (uint)((float)money * TaxRate / 10000f);
}
