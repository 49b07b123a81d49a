namespace VQ.Net;

// What some arts switch on and off: hiding, seeing the hidden; and the beginning of a cast, which everybody sees.
public sealed partial class SkillSession
{
    private const int States = ProtoConst.eSingleSpecialState_Max;

    /// <summary>The hero's own, by their numbers.</summary>
    public readonly bool[] SpecialState = new bool[States];
    /// <summary>When each last went off, in ms on the connection clock; 0 for never.</summary>
    public readonly long[] SpecialUsedAt = new long[States];

    /// <summary>Whose, which state, on or off, by force, and whether the hero had asked for it.</summary>
    public event Action<uint, int, bool, bool, bool>? SpecialStateChanged;
    /// <summary>The state, and the server's code.</summary>
    public event Action<int, int>? SpecialStateRefused;
    /// <summary>A player starts a skill: the player and the skill.</summary>
    public event Action<uint, uint>? StartEffectSeen;

    public int StartEffects { get; private set; }

    /// <summary>Shows the other players that the hero prepares a skill.</summary>
    public bool StartEffect(int skillIdx)
    {
        if (!InWorld || !Game.Send(MP.SKILL, P.MP_SKILL_STARTEFFECT,
            new MSG_DWORD2 { dwObjectID = HeroId, dwData1 = HeroId, dwData2 = skillIdx }))
            return false;
        StartEffects++;
        return true;
    }

    public bool OnSkill(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_SKILL_STARTEFFECT:
                var m = p.Read(new MSG_DWORD2());
                StartEffectSeen?.Invoke(m.dwData1, (uint)m.dwData2);
                return true;
            case P.MP_SKILL_DELAY_NOTIFY:
                return true;
            default:
                return false;
        }
    }

    private void LoadStates(bool[] states)
    {
        Array.Clear(SpecialState);
        Array.Clear(SpecialUsedAt);
        states.AsSpan(0, Math.Min(states.Length, States)).CopyTo(SpecialState);
    }

    private bool OnSpecialState(Packet p)
    {
        if (p.Length != 117) return CountDropped();
        var m = p.Read(new MSG_SINGLE_SPECIAL_STATE());
        if (m.Operator == HeroId && m.State < States)
        {
            SpecialState[m.State] = m.bVal;
            if (!m.bVal) SpecialUsedAt[m.State] = NetClock.Now();
        }
        SpecialStateChanged?.Invoke(m.Operator, m.State, m.bVal, m.Forced, p.Protocol == P.MP_CHAR_SINGLE_SPECIAL_STATE_ACK);
        return true;
    }

    private bool OnSpecialStateRefused(Packet p)
    {
        if (p.Length != 113) return CountDropped();
        var m = p.Read(new MSG_SINGLE_SPECIAL_STATE_NACK());
        SpecialStateRefused?.Invoke(m.State, m.ErrCode);
        return true;
    }
}
