namespace VQ.Net;

/// <summary>
/// The hero's titans, their parts and their crafting, and who else rides one. Titans are closed: the game client sends nothing
/// of their category, so most requests answer false after their own checks. Whatever the server tells is still read.
/// </summary>
public sealed partial class TitanWorkshop : QueueSession<TitanWorkshop.Event>
{
    public const uint RepairCost = 1_000_000, FuelCost = 50_000;
    public const int FullEndurance = 10_000_000;

    /// <summary>The bit of a paper's <see cref="ITEMBASE.ItemParam"/> that marks it as registered.</summary>
    public const uint ItemParamTitanRegist = 0x1000;

    /// <summary>Why a rider got off.</summary>
    public const int Normal = 0, FromUser = 1, MasterLifeRate = 2, ExhaustFuel = 3, ExhaustSpell = 4;

    public const string FuelFull = "[ไททัน] น้ำมันเต็มถังอยู่แล้ว", FuelDone = "[ไททัน] เติมน้ำมันเต็มถังเรียบร้อยแล้ว";

    private readonly TitanRecall recall;
    private readonly TitanRides rides;
    private readonly TitanRepairs repairs;
    private readonly TitanRegistration registration;
    private readonly TitanCrafts crafts;

    public TitanWorkshop(GameClient game) : base(game, MP.TITAN)
    {
        recall = new(this, game);
        rides = new(this, recall);
        repairs = new(this, game);
        registration = new(this, game);
        crafts = new(this, game);
    }

    /// <summary>A player got into or out of a titan, or changed its look.</summary>
    public event Action<uint>? RiderChanged;

    /// <summary>A request, by its protocol, is handed to the game client, which may refuse it.</summary>
    public event Action<int, MSGBASE>? Requested;

    /// <summary>The hero's titans, one for each paper.</summary>
    public List<TITAN_TOTALINFO> Owned { get; } = [];

    public Stats? CurrentStats { get; private set; }

    /// <summary>The titan that is bound to the hero.</summary>
    public TITAN_TOTALINFO? Registered
    {
        get
        {
            foreach (var titan in Owned)
                if (titan.RegisterCharacterIdx != 0 && titan.RegisterCharacterIdx == HeroId) return titan;
            return null;
        }
    }

    /// <summary>The titan that this paper calls belongs to a character.</summary>
    public bool IsRegistered(uint paperDb) => Owned.Exists(t => t.TitanCallItemDBIdx == paperDb && t.RegisterCharacterIdx != 0);

    public void AddOwned(TITAN_TOTALINFO? titan)
    {
        if (titan == null) return;
        Owned.RemoveAll(t => t.TitanCallItemDBIdx == titan.TitanCallItemDBIdx);
        Owned.TryAddBounded(titan);
        Touch();
    }

    public void Load(SEND_HERO_TOTALINFO hero)
    {
        repairs.Load(hero);
        rides.Clear();
        Owned.Clear();
        Owned.AddRange(hero.Titans());
        Events.Clear();
        CurrentStats = null;
        recall.Load(RemainingTime(hero.ServerTime, Registered?.RecallTime ?? 0));
        Touch();
    }

    public void Tick() => recall.Tick();

    public bool Receive(Packet p) =>
        p.Length >= Framing.BaseSize && Game.World != null
        && (ReceiveValues(p) || recall.Receive(p) || rides.Receive(p) || repairs.Receive(p)
        || registration.Receive(p) || crafts.Receive(p));

    /// <summary>Called for each item message, before the other sessions read it.</summary>
    public bool ReceiveItem(Packet p) => Game.World != null && registration.ReceiveItem(p);

    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, "", args));

    public void Text(string text) => Enqueue(new(EventKind.ChatText, 0, text, []));

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal void Chat(int msg, params object[] args) => Push(EventKind.Chat, msg, args);

    internal void Craft(string window, int step, params object[] args) => Enqueue(new(EventKind.Craft, step, window, args));

    internal void RaiseRiderChanged(uint id) => RiderChanged?.Invoke(id);

    /// <summary>Every request goes through here.</summary>
    internal bool Request(int protocol, MSGBASE message, int category = MP.TITAN)
    {
        if (!InWorld) return false;
        message.dwObjectID = HeroId;
        Requested?.Invoke(protocol, message);
        return Game.Send(category, protocol, message);
    }

    private bool ReceiveValues(Packet p)
    {
        var body = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_TITAN_VALUEINFO:
                return true;
            case P.MP_TITAN_FUEL_ACK or P.MP_TITAN_SPELL_ACK:
                var value = (uint)Math.Max(0, body.I32());
                if (body.Overrun || Registered is not { } titan) return true;
                if (p.Protocol == P.MP_TITAN_FUEL_ACK) titan.Fuel = value;
                else titan.Spell = value;
                Push(EventKind.Gauge);
                return true;
            case P.MP_TITAN_ADDNEW_FROMITEM:
                var added = body.Record<TITAN_TOTALINFO>();
                if (!body.Overrun) AddOwned(added);
                return true;
            case P.MP_TITAN_STATINFO:
                var stats = body.Record<Stats>();
                if (body.Overrun) return true;
                CurrentStats = stats;
                Push(EventKind.Stats);
                return true;
            default:
                return false;
        }
    }
}
