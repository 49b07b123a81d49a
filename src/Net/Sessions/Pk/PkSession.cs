namespace VQ.Net;

/// <summary>Player killing: where it is allowed, who is in the killing mode, and the looting after a kill.</summary>
public sealed partial class PkSession : QueueSession<PkSession.Event>
{
    public const int ModeTime = 60_000; // ms that the mode lasts at least, and that each kill adds
    public const int LootItemNum = 20; // cells
    public const int LootDelay = 2_000, LootLimit = 10_000; // ms until a loot is shown, and for which it is
    public const float LootDistance = 1000; // cm
    public const int CodeVimuing = 2, CodeStateConflict = 3, CodeNotAllow = 4;
    public const int ErrOverDistance = 0;
    public const int Unopened = -1, LikItem = 0, LikMoney = 1, LikExp = 2, LikNone = 3;

    private static readonly uint[] fameForPick = [100_000, 500_000, 1_000_000, 5_000_000, 10_000_000, 50_000_000, 100_000_000];
    private static readonly uint[] fameForItem = [100_000_000, 400_000_000, 700_000_000, 1_000_000_000];

    private readonly PkModes modes;
    private readonly PkLooting looting;

    public PkSession(GameClient game) : base(game, MP.PK)
    {
        modes = new(game, this);
        looting = new(game, this);
    }

    public enum EventKind
    {
        /// <summary>A notice line: message Msg with Args. One null argument stands for the name of item Id.</summary>
        Chat,
        /// <summary>The player is to confirm the mode, with message Msg.</summary>
        PkModeBox,
        /// <summary>The mode of player Id is now On.</summary>
        PkMode,
        LootOpen,
        LootClose,
        /// <summary>The hero has looted something: Msg is the cell's kind, Id the item.</summary>
        Looted,
    }

    public sealed record Event(EventKind Kind, int Msg, uint Id, bool On, object?[] Args);

    /// <summary>A player's id, and whether PK mode is on.</summary>
    public event Action<uint, bool>? ModeChanged;

    /// <summary>The map's permission has changed.</summary>
    public event Action? AllowChanged;

    public bool PkAllow => Game.World?.PkAllowed == true;

    public bool HeroPk => Hero?.bPKMode == true;

    /// <summary>A change of the hero's mode waits for its answer.</summary>
    public bool Syncing => modes.Syncing;

    /// <summary>The hero is being looted.</summary>
    public bool Looted => looting.Looted;

    public bool Looting => LootOrder.Count > 0;

    /// <summary>By the dead player's id.</summary>
    public IReadOnlyDictionary<uint, Loot> LootDialogs => looting.Dialogs;

    /// <summary>The dead players, the oldest loot first.</summary>
    public IReadOnlyList<uint> LootOrder => looting.Order;

    /// <summary>How many cells a looter may open.</summary>
    public static int LootingChance(uint badFame) => 3 + fameForPick.Count(step => badFame >= step);

    /// <summary>How many finds a looter may take.</summary>
    public static int LootingItemNum(uint badFame) => 1 + fameForItem.Count(step => badFame >= step);

    /// <summary>For how many ms the mode can't be left, kills aside.</summary>
    public static uint LeastModeTime(uint badFame) => Math.Min(badFame / 200, 59 * ModeTime) + ModeTime;

    public bool ToggleHeroPkMode(bool inPartyWar) => HeroPk ? HeroPkModeOff() : HeroPkModeOn(inPartyWar);

    public bool HeroPkModeOn(bool inPartyWar) => modes.AskPlayer(inPartyWar);

    public void SendMsgPkOn(bool dead, bool vimuing, bool hidden) => modes.SwitchOn(dead, vimuing, hidden);

    public bool HeroPkModeOff() => modes.SwitchOff();

    public void OnMapDesc(bool allow)
    {
        SetPkAllow(allow);
        if (allow) Chat(PkMessageIds.AllowedHere);
    }

    public void SetPkAllow(bool on)
    {
        Game.World?.PkAllowed = on;
        AllowChanged?.Invoke();
        Touch();
    }

    public void OnPlayerKilled(uint attacker, uint dead)
    {
        if (attacker == HeroId && attacker != dead && HeroPk) modes.Prolong();
    }

    /// <param name="distance">From the hero to the body, in cm.</param>
    public void SelectCell(uint diePlayer, int idx, float distance) => looting.Select(diePlayer, idx, distance);

    public void CloseLootingDialog(uint diePlayer, bool msgToServer) => looting.Close(diePlayer, msgToServer);

    /// <summary>Runs the loots' clocks.</summary>
    public void Tick() => looting.Tick();

    public void Reset()
    {
        modes.Reset();
        looting.Reset();
        Events.Clear();
        Touch();
    }

    public bool Receive(Packet p)
    {
        if (p.Category != MP.PK || p.Length < Framing.BaseSize) return false;
        if (Game.World == null) return true;
        if (!modes.Receive(p) && !looting.Receive(p)) return false;
        Touch();
        return true;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    internal void Push(EventKind kind, int msg = 0, uint id = 0, bool on = false, params object?[] args) =>
        Enqueue(new(kind, msg, id, on, args));

    internal void Chat(int msg, params object?[] args) => Push(EventKind.Chat, msg, args: args);

    internal void ChatOfItem(int msg, uint item) => Push(EventKind.Chat, msg, item, args: [null]);

    internal void TellMode(uint id, bool on)
    {
        Push(EventKind.PkMode, id: id, on: on);
        ModeChanged?.Invoke(id, on);
    }
}
