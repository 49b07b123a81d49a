/*
 * Passes skill messages on as events, and hands those it doesn't know to the skill session. Start
 * and single-result messages are decoded together with their target lists before the event is
 * raised.
 */
namespace VQ.Net;

public sealed partial class GameClient
{
    // Records are read only for a listener: target lists are long, and a fight sends many.
    private bool OnSkill(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_SKILL_START_NACK:
                SkillRefused?.Invoke((SkillError)p.Read(new MSG_BYTE()).bData);
                return true;

            case P.MP_SKILL_SKILLOBJECT_ADD:
                // Still counts as handled: without a listener the message must not fall through to
                // the skill session.
                if (SkillStarted == null) return true;
                var started = p.Read(new MSG_SKILLOBJECT_ADD());
                SkillStarted(started, started.TargetList.Decode());
                return true;

            case P.MP_SKILL_SKILLOBJECT_REMOVE:
                SkillEnded?.Invoke(p.Read(_dword).dwData);
                return true;

            case P.MP_SKILL_SKILL_SINGLE_RESULT:
                if (SkillTick == null) return true;
                var tick = p.Read(new MSG_SKILL_SINGLE_RESULT());
                SkillTick(tick, tick.TargetList.Decode());
                return true;

            default:
                return Skills.OnSkill(p);
        }
    }
}
