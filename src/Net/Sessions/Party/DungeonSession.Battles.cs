namespace VQ.Net;

// Duels, battles and party wars. Duel and battle messages leave Version alone: read their state every frame.
public sealed partial class DungeonSession
{
    private static readonly long _begun = NetClock.DefaultNow();

    /// <summary>A message about a party war, and its arguments.</summary>
    public event Action<int, string[]>? WarMessage;

    /// <summary>The <see cref="PartyBattleKind"/> that the hero stands in, and its <see cref="BattlePhase"/>.</summary>
    public byte BattleKind => _battle.Kind;
    public byte BattleState => _battle.State;
    public bool InTrainingBattle => BattleKind == PartyBattleKind.TrainingGround;
    /// <summary>The hero is held in a siege.</summary>
    public bool Restraint => _battle.Restraint;

    public DuelPhase Duel => _duel.Phase;
    public uint DuelOpponent => _duel.Opponent;
    /// <summary>
    /// The duel's <see cref="BattlePhase"/> as it is shown, since when, and its <see cref="DuelTitle"/> (0 before the end).
    /// </summary>
    public int VimuState => _battle.VimuState;
    public float VimuStateAt => _battle.VimuStateAt;
    public int VimuResult => _battle.VimuResult;

    public WarPhase War => _war.Phase;
    public int WarVersion => _war.Version;
    public string? Challenger => _war.Challenger;
    public IReadOnlyList<PartyMember?> WarOpponents => _war.Opponents;
    /// <summary>Who is chosen to fight: the hero's party by slot, then the enemy's.</summary>
    public IReadOnlyList<bool> WarSelected => _war.Selected;
    public bool WarLocked => _war.Locked;
    public bool EnemyLocked => _war.EnemyLocked;
    /// <summary>The middle of the war's stage, in cm.</summary>
    public float WarX => _war.X;
    public float WarZ => _war.Z;
    public uint WarResult => _war.Result;

    /// <summary>Seconds, for <see cref="VimuStateAt"/>.</summary>
    public static float VelmoClock() => (NetClock.Now() - _begun) / 1000f;

    public bool ApplyDuel(uint id) => _duel.Apply(id);
    /// <summary>Answers a challenge, or takes the hero's own back.</summary>
    public bool AnswerDuel(bool accept) => _duel.Answer(accept);
    public bool IsDuelOpponent(uint id) =>
        id != 0 && id == DuelOpponent && Duel == DuelPhase.Accepted && BattleKind == PartyBattleKind.Duel
        && BattleState == BattlePhase.Fight;
    public string? DuelName(uint id) => Game.World?.Find(id)?.Name;
    public void DuelSay(int msg, params object[] args) => Game.LiveMisc.SayChat(ChatClass.SysMsg, msg, args);
    public void TestVimu(int state, int result) => _battle.Show(state, result);
    public bool RequestRestraint() => _battle.RequestRestraint();

    public bool SuggestWar(uint target) => _war.Suggest(target);
    public bool ReplyWar(bool accept) => _war.Reply(accept);
    public bool ToggleWarSlot(int slot) => _war.Toggle(slot);
    /// <summary>Lock, unlock, start or cancel, by its protocol.</summary>
    public bool WarCommand(int protocol) => _war.Command(protocol);
    public bool IsWarEnemy(uint id) => _war.IsEnemy(id);
    public void TickWar() => _war.Tick();
    public void ResetWar() => _war.Reset();

    public bool OnPartyBattle(Packet p)
    {
        if (p.Protocol != P.MP_BATTLE_INFO) return OnDuel(p);
        _battle.OnInfo(p);
        return true;
    }

    public bool OnDuel(Packet p) => _battle.Receive(p) || _duel.Receive(p);
    public bool OnRestraint(Packet p) => _battle.OnRestraint(p);
    public bool OnWar(Packet p) => _war.Receive(p);

    internal void RaiseWarMessage(int message, params string[] args) => WarMessage?.Invoke(message, args);
}
