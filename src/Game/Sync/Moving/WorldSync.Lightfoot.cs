using VQ.Net;

namespace VQ.Game.Sync;

// The hero's own speed, and the art of running lightly that he has chosen.
public sealed partial class WorldSync
{
    private const int MeantIll = 2;
    private const int BootsPlace = 6, FirstSnowBoots = 56020, LastSnowBoots = 56022, SnowBootsGain = 50;

    /// <summary>The lightfoot that the player wants when the hero walks, 0 for none.</summary>
    public ushort SelectedLightfoot { get; private set; }

    /// <summary>What the hero makes now.</summary>
    public float HeroSpeed() => StatusMoveSpeed(HeroBaseSpeed());

    private float HeroBaseSpeed()
    {
        if (session?.Hero is not { } hero) return RunSpeed;
        var move = hero.SendMoveInfo;
        if (TitanSpeed(session.HeroId, move.MoveMode, move.KyungGongIdx) is >= 0 and var titan) return titan;
        if (move.KyungGongIdx == 0 || GameTables.KyunggongSpeed(move.KyungGongIdx) is not (> 0 and var speed)) return move.MoveMode ? WalkSpeed : RunSpeed;
        var shop = hero.ShopItemOption;
        speed += GameTables.HeroPassiveSpeed(hero.AbilityInfo, shop.AddSung) + shop.KyungGongSpeed;
        return game?.Misc.Weather == MiscSession.WeatherSnow && shop.Avatar[BootsPlace] is >= FirstSnowBoots and <= LastSnowBoots ? speed + SnowBootsGain : speed;
    }

    /// <summary>What is left of a speed under the arts that slow the hero. They don't add up: one of them counts.</summary>
    private float StatusMoveSpeed(float ori)
    {
        var slowed = 0f;
        foreach (var art in skillObjs.Values)
            if ((art.HeroKind & MeantIll) != 0 && SkillDb.Get(art.Idx) is { SpeedType: 1, SpeedRate: not 0 and var rate }) slowed = rate * 0.01f * ori;
        return ori - slowed;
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

    /// <summary>The choice that the hero made on an earlier day. Should he have lost the art since, the server will say so.</summary>
    private ushort RememberedLightfoot(uint hero) =>
        Settings.Int(LightfootEnabled + hero) != 0 ? (ushort)Math.Clamp(Settings.Int(LightfootEffect + hero), 0, ushort.MaxValue) : (ushort)0;
}
