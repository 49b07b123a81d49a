/*
 * Applies server messages about rest, death and revival, portal channels, lightfoot, stances and
 * bosses. HandleUnhandled picks a handler by category and protocol, reads the body in the layout
 * that handler expects, and answers whether the message was taken. The handlers below it find the
 * actor by id or kind, change it, and do nothing when it isn't known. A new life or shield of the
 * selected actor also leads to PushTarget.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// The world's messages that no session takes.
public sealed partial class WorldSync
{
    private const int BossLife = 6, BossShield = 7;         // protocols without a name
    /// <summary>
    /// Exact values of p.Length. At another length the case of that message fails, and it falls
    /// through to default as not taken.
    /// </summary>
    private const int RestLength = 109, SocietyActLength = 115;

    /// <summary>The hero is engraving a seal.</summary>
    public bool HeroEngraving => game != null && (game.FortWar.HeroEngraveState || game.Siege.HeroEngraveState);

    /// <returns>Whether the message was taken.</returns>
    private bool HandleUnhandled(Packet p)
    {
        if (session == null) return false;
        switch (p.Category, p.Protocol)
        {
            case (MP.UNGIJOSIK, P.MP_UNGIJOSIK_START or P.MP_UNGIJOSIK_END) when p.Length == RestLength:
                ShowRest(p.ObjectId, p.Protocol == P.MP_UNGIJOSIK_START);
                return true;

            case (MP.CHAR, P.MP_CHAR_YOUAREDIED): HeroDie(); return true;
            case (MP.USERCONN, P.MP_USERCONN_READY_TO_REVIVE):
                // A hero who enters dead is told so while the map is still loading.
                if (HeroDead || Loading && session.Life == 0) ReadyToRevive();
                // Taken even when the condition fails, so the message is then dropped here and not
                // handed back as unknown.
                return true;
            case (MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE): OnRevived(p.Read(new MOVE_POS())); return true;
            case (MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE_NACK): OnReviveRefused(p.Read(new MSG_BYTE()).bData); return true;
            case (MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK): OnPortalChannels(p.Read(new MSG_CHANNEL_INFO())); return true;
            case (MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_NACK): OnPortalChannelsRefused(); return true;

            case (MP.MOVE, P.MP_MOVE_KYUNGGONG_ACK): OnLightfoot(p.Read(new MSG_DWORD2())); return true;
            case (MP.MOVE, P.MP_MOVE_KYUNGGONG_NACK): OnLightfootEnded(Txt.LightfootRefused); return true;
            case (MP.MOVE, P.MP_MOVE_FORCESTOPKYUNGGONG): OnLightfootEnded(Txt.LightfootEnded); return true;
            case (MP.MOVE, P.MP_MOVE_MONSTERMOVE_NOTIFY): OnMonsterMood(p.ObjectId, p.Read(new MSG_WORD()).wData); return true;
            case (MP.KYUNGGONG, P.MP_KYUNGGONG_ABILITY_CHANGE_NOTIFY): OnLightfootTrained(p.Read(new MSG_DWORD2())); return true;

            case (MP.SOCIETYACT, P.MP_SOCIETYACT_ACT) when p.Length == SocietyActLength: OnSocietyAct(p); return true;
            // Each protocol of this category other than PEACE counts as drawing the weapon.
            case (MP.PEACEWARMODE, _): OnStance(p.ObjectId, peace: p.Protocol == P.MP_PEACEWARMODE_PEACE); return true;

            case (MP.BOSSMONSTER, P.MP_BOSS_LIFE_NOTIFY): OnBossKindLife(p.Read(new MSG_DWORD2())); return true;
            case (MP.BOSSMONSTER, BossLife): OnBossLife(p.Read(new MSG_DWORD3())); return true;
            case (MP.BOSSMONSTER, BossShield): OnBossShield(p.Read(new MSG_DWORD3())); return true;
            default: return false;
        }
    }

    private void OnMonsterMood(uint id, int state)
    {
        if (Find(id) is not { } a) return;
        a.AiState = state;
        // For a standing actor only the state is stored; its motion is left alone.
        if (a.Moving) SetMotion(a, MoveMotion(a));
    }

    /// <summary>Somebody draws his weapon, or puts it away.</summary>
    private void OnStance(uint id, bool peace)
    {
        var own = id == session!.HeroId;
        // Without character data neither the flag nor the avatar changes. With data but no avatar,
        // only the flag is set.
        if ((own ? session.Hero?.ChrTotalInfo : session.Find(id)?.Character?.TotalInfo) is not { } c) return;
        c.bPeace = peace;
        (own ? HeroAvatar : Find(id)?.Player)?.SetBattle(!peace);
    }

    /// <summary>Bosses come in a few sorts, and one message tells the life of all of a sort.</summary>
    private static int BossType(int kindIndex) => kindIndex switch { 151 or 158 => 0, 181 => 1, 182 => 2, 183 => 3, 184 => 4, _ => -1 };

    private void OnBossKindLife(MSG_DWORD2 m)
    {
        // dwData2 is a kind index, not an object id: 158 gives sort 0, so bosses of kinds 151 and
        // 158 both get the life in dwData1.
        var type = BossType((int)m.dwData2);
        // Unlisted kinds all give -1, so without this return a message about one of them would set
        // the life of every unlisted boss.
        if (type < 0) return;
        foreach (var a in list)
            if (a.Kind == WorldObjectKind.BossMonster && BossType(a.KindIndex) == type) SetLife(a, m.dwData1);
    }

    private void OnBossLife(MSG_DWORD3 m)
    {
        if (Find(m.dwData3) is { } a) SetLife(a, m.dwData1);
    }

    private void OnBossShield(MSG_DWORD3 m)
    {
        // The kind must match as well as the id, or the shield is not applied.
        if (Find(m.dwData3) is not { } a || a.KindIndex != m.dwData2) return;
        a.Shield = m.dwData1;
        if (a == selected) PushTarget();
    }

    private void SetLife(NetActor a, long life)
    {
        a.Life = life;
        if (a == selected) PushTarget();
    }
}
