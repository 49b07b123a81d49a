namespace VQ.Net;

/// <summary>The skills that the hero and everybody in sight use. Skills that are learned are <see cref="SkillSession"/>'s.</summary>
internal sealed class CastSession(GameClient game) : GameSession(game)
{
    private readonly MSG_DWORD id = new();

    public event Action<MSG_SKILLOBJECT_ADD, List<TargetEntry>>? Started;
    public event Action<MSG_SKILL_SINGLE_RESULT, List<TargetEntry>>? Tick;
    public event Action<uint>? Ended;
    public event Action<SkillError>? Refused;

    // Records are read only for a listener: target lists are long, and a fight sends many.
    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_SKILL_START_NACK:
                Refused?.Invoke((SkillError)p.Read(new MSG_BYTE()).bData);
                return true;

            case P.MP_SKILL_SKILLOBJECT_ADD:
                if (Started == null) return true;
                var started = p.Read(new MSG_SKILLOBJECT_ADD());
                Started(started, started.TargetList.Decode());
                return true;

            case P.MP_SKILL_SKILLOBJECT_REMOVE:
                Ended?.Invoke(p.Read(id).dwData);
                return true;

            case P.MP_SKILL_SKILL_SINGLE_RESULT:
                if (Tick == null) return true;
                var tick = p.Read(new MSG_SKILL_SINGLE_RESULT());
                Tick(tick, tick.TargetList.Decode());
                return true;

            default:
                return false;
        }
    }
}
