namespace VQ.Net;

// Duels, battles and party wars. Duel and battle messages leave Version alone: read their state every frame.
public sealed partial class DungeonSession
{
    private static readonly long begun = NetClock.DefaultNow();

    /// <summary>A message about a party war, and its arguments.</summary>
    public event Action<int, string[]>? WarMessage;

    /// <summary>The <see cref="PartyBattleKind"/> that the hero stands in, and its <see cref="BattlePhase"/>.</summary>
    public byte BattleKind => battle.Kind;
    public byte BattleState => battle.State;
    public bool InTrainingBattle => BattleKind == PartyBattleKind.TrainingGround;
    /// <summary>The hero is held in a siege.</summary>
    public bool Restraint => battle.Restraint;

    public DuelPhase Duel => duel.Phase;
    public uint DuelOpponent => duel.Opponent;
    /// <summary>
    /// The duel's <see cref="BattlePhase"/> as it is shown, since when, and its <see cref="DuelTitle"/> (0 before the end).
    /// </summary>
    public int VimuState => battle.VimuState;
    public float VimuStateAt => battle.VimuStateAt;
    public int VimuResult => battle.VimuResult;

    public WarPhase War => war.Phase;
    public int WarVersion => war.Version;
    public string? Challenger => war.Challenger;
    public IReadOnlyList<PartyMember?> WarOpponents => war.Opponents;
    /// <summary>Who is chosen to fight: the hero's party by slot, then the enemy's.</summary>
    public IReadOnlyList<bool> WarSelected => war.Selected;
    public bool WarLocked => war.Locked;
    public bool EnemyLocked => war.EnemyLocked;
    /// <summary>The middle of the war's stage, in cm.</summary>
    public float WarX => war.X;
    public float WarZ => war.Z;
    public uint WarResult => war.Result;

    /// <summary>Seconds, for <see cref="VimuStateAt"/>.</summary>
    public static float VelmoClock() => (NetClock.Now() - begun) / 1000f;

    public bool ApplyDuel(uint id) => duel.Apply(id);
    /// <summary>Answers a challenge, or takes the hero's own back.</summary>
    public bool AnswerDuel(bool accept) => duel.Answer(accept);
    public bool IsDuelOpponent(uint id) =>
        id != 0 && id == DuelOpponent && Duel == DuelPhase.Accepted && BattleKind == PartyBattleKind.Duel
        && BattleState == BattlePhase.Fight;
    public string? DuelName(uint id) => Game.World?.Find(id)?.Name;
    public void DuelSay(int msg, params object[] args) => Game.LiveMisc.SayChat(ChatClass.SysMsg, msg, args);
    public void TestVimu(int state, int result) => battle.Show(state, result);
    public bool RequestRestraint() => battle.RequestRestraint();

    public bool SuggestWar(uint target) => war.Suggest(target);
    public bool ReplyWar(bool accept) => war.Reply(accept);
    public bool ToggleWarSlot(int slot) => war.Toggle(slot);
    /// <summary>Lock, unlock, start or cancel, by its protocol.</summary>
    public bool WarCommand(int protocol) => war.Command(protocol);
    public bool IsWarEnemy(uint id) => war.IsEnemy(id);
    public void TickWar() => war.Tick();
    public void ResetWar() => war.Reset();

    public bool OnPartyBattle(Packet p)
    {
        if (p.Protocol != P.MP_BATTLE_INFO) return OnDuel(p);
        battle.OnInfo(p);
        return true;
    }

    public bool OnDuel(Packet p) => battle.Receive(p) || duel.Receive(p);
    public bool OnRestraint(Packet p) => battle.OnRestraint(p);
    public bool OnWar(Packet p) => war.Receive(p);

    internal void RaiseWarMessage(int message, params string[] args) => WarMessage?.Invoke(message, args);
}
