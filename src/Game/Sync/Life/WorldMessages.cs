/*
 * Hands a server packet to the part of the current visit that deals with it. Take looks up
 * category and protocol together in one switch, reads the payload as the structure that belongs to
 * that message and passes the values on. Nothing is kept here between packets: whatever changes,
 * changes in the visit's parts. The result only tells the caller whether a case matched, not
 * whether the handler did anything.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The world's messages that no session takes.</summary>
internal sealed class WorldMessages(Visit visit)
{
    private const int BossLife = 6, BossShield = 7;         // protocols without a name
    /// <summary>
    /// A rest or society packet of any other length matches no case, so Take returns false and its
    /// payload is not read here.
    /// </summary>
    private const int RestLength = 109, SocietyActLength = 115;

    /// <returns>Whether the message was taken.</returns>
    public bool Take(Packet p)
    {
        switch (p.Category, p.Protocol)
        {
            case (MP.UNGIJOSIK, P.MP_UNGIJOSIK_START or P.MP_UNGIJOSIK_END) when p.Length == RestLength:
                visit.Rest.Show(p.ObjectId, p.Protocol == P.MP_UNGIJOSIK_START);
                break;

            case (MP.CHAR, P.MP_CHAR_YOUAREDIED):
                visit.Life.Die();
                break;
            // Counts as taken even when the condition below fails: the message is then dropped and
            // not reported to the caller as unknown.
            case (MP.USERCONN, P.MP_USERCONN_READY_TO_REVIVE):
                // A hero who enters dead is told so while the map is still loading.
                if (visit.Life.Dead || !visit.Ready && visit.Session.Life == 0) visit.Life.ReadyToRevive();
                break;
            case (MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE):
                visit.Life.OnRevived(p.Read(new MOVE_POS()));
                break;
            case (MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE_NACK):
                visit.Life.OnReviveRefused(p.Read(new MSG_BYTE()).bData);
                break;
            case (MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK):
                visit.Portals.OnPortalChannels(p.Read(new MSG_CHANNEL_INFO()));
                break;
            case (MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_NACK):
                visit.Portals.OnPortalChannelsRefused();
                break;

            case (MP.MOVE, P.MP_MOVE_RECONN_NACK):
                visit.Portals.OnCallRefused();
                break;
            case (MP.MOVE, P.MP_MOVE_KYUNGGONG_ACK):
                visit.Lightfoot.OnLightfoot(p.Read(new MSG_DWORD2()));
                break;
            // Refusal and forced end go through the same handler and differ only in the text.
            case (MP.MOVE, P.MP_MOVE_KYUNGGONG_NACK):
                visit.Lightfoot.OnLightfootEnded(Txt.LightfootRefused);
                break;
            case (MP.MOVE, P.MP_MOVE_FORCESTOPKYUNGGONG):
                visit.Lightfoot.OnLightfootEnded(Txt.LightfootEnded);
                break;
            // The word becomes the monster's AiState, which chooses its speed and motion: with 2
            // or 3 a moving monster runs, otherwise it walks.
            case (MP.MOVE, P.MP_MOVE_MONSTERMOVE_NOTIFY):
                visit.Motion.OnMonsterMood(p.ObjectId, p.Read(new MSG_WORD()).wData);
                break;
            case (MP.KYUNGGONG, P.MP_KYUNGGONG_ABILITY_CHANGE_NOTIFY):
                visit.Lightfoot.OnLightfootTrained(p.Read(new MSG_DWORD2()));
                break;

            case (MP.SOCIETYACT, P.MP_SOCIETYACT_ACT) when p.Length == SocietyActLength:
                visit.Training.OnSocietyAct(p);
                break;
            // Matches every protocol of the category; whatever is not the peace protocol sets
            // peace to false.
            case (MP.PEACEWARMODE, _):
                visit.Looks.OnStance(p.ObjectId, peace: p.Protocol == P.MP_PEACEWARMODE_PEACE);
                break;

            case (MP.BOSSMONSTER, P.MP_BOSS_LIFE_NOTIFY):
                visit.Bosses.OnBossKindLife(p.Read(new MSG_DWORD2()));
                break;
            case (MP.BOSSMONSTER, BossLife):
                visit.Bosses.OnBossLife(p.Read(new MSG_DWORD3()));
                break;
            case (MP.BOSSMONSTER, BossShield):
                visit.Bosses.OnBossShield(p.Read(new MSG_DWORD3()));
                break;
            default:
                return false;
        }
        return true;
    }
}
