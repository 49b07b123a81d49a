using VQ.Net;

namespace VQ.Game;

// The hero's own speed, and the art of running lightly that he has chosen.
public sealed partial class WorldSync
{
    /// <summary>The lightfoot that the player wants when the hero walks, 0 for none.</summary>
    public ushort SelectedLightfoot { get; private set; }

    /// <summary>What the hero makes on foot now.</summary>
    public float HeroSpeed()
    {
        if (session?.Hero is not { } hero) return RunSpeed;
        var move = hero.SendMoveInfo;
        if (TitanSpeed(session.HeroId, move.MoveMode, move.KyungGongIdx) is >= 0 and var titan) return titan;
        if (move.KyungGongIdx == 0 || GameTables.KyunggongSpeed(move.KyungGongIdx) is not (> 0 and var speed)) return move.MoveMode ? WalkSpeed : RunSpeed;
        var shop = hero.ShopItemOption;
        return speed + GameTables.HeroPassiveSpeed(hero.AbilityInfo, shop.AddSung) + shop.KyungGongSpeed;
    }

    /// <summary>Asks the server for a lightfoot, or with 0 for plain feet again.</summary>
    public void SendLightfoot(ushort grade)
    {
        if (session == null) return;
        var wish = new MSG_DWORD2 { dwObjectID = session.HeroId, dwData1 = session.HeroId, dwData2 = grade };
        if (game?.Send(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, wish) == true) SetLightfoot(grade);
    }

    public void SetLightfoot(ushort grade)
    {
        if (session?.Hero is { } hero) hero.SendMoveInfo.KyungGongIdx = grade;
        if (HeroAvatar != null) HeroAvatar.LightfootGrade = grade;
        scene?.SetHeroSpeed(HeroSpeed());
    }

    /// <summary>Somebody runs lightly from now on, or on plain feet with grade 0.</summary>
    private void OnLightfoot(MSG_DWORD2 m)
    {
        var (id, grade) = (m.dwData1, (ushort)m.dwData2);
        if (id == session!.HeroId) SetLightfoot(grade);
        else if (Find(id) is { Obj.Character: { } c } a)
        {
            c.MoveInfo.KyungGongIdx = grade;
            if (a.Player != null) a.Player.LightfootGrade = grade;
        }
    }

    private void OnLightfootEnded(string why)
    {
        SelectedLightfoot = 0;
        SetLightfoot(0);
        HeroMoveStop();
        Say(why);
    }

    private void OnLightfootTrained(MSG_DWORD2 m)
    {
        if (session!.Find(m.dwData1)?.Character is { } c) c.MoveInfo.AbilityKyungGongLevel = (ushort)m.dwData2;
    }
}
