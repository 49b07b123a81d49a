using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The hero's own speed, and the art of running lightly that he has chosen.</summary>
internal sealed class Lightfoot(Visit visit)
{
    private const string LightfootEnabled = "vq.lightfoot.enabled.", LightfootEffect = "vq.lightfoot.effect.";
    private const int MeantIll = 2;
    private const int BootsPlace = 6, FirstSnowBoots = 56020, LastSnowBoots = 56022, SnowBootsGain = 50;

    /// <summary>The lightfoot that the player wants when the hero walks, 0 for none.</summary>
    public ushort Selected { get; private set; }

    /// <summary>Chosen once more, it is switched off.</summary>
    public void Choose(ushort grade)
    {
        Selected = Selected == grade ? (ushort)0 : grade;
        Settings.Set(LightfootEnabled + visit.Session.HeroId, Selected != 0 ? 1 : 0);
        Settings.Set(LightfootEffect + visit.Session.HeroId, Selected);
        Settings.Save();
        if (!visit.Hero.Moving) return;
        var goal = visit.Scene.Mover!.DestinationCm;
        visit.Walk.Stop();
        visit.Walk.To(goal);       // now with the other feet
    }

    /// <summary>What the hero makes now.</summary>
    public float Speed() => StatusMoveSpeed(HeroBaseSpeed());

    private float HeroBaseSpeed()
    {
        if (visit.Session.Hero is not { } hero) return Speeds.RunSpeed;
        var move = hero.SendMoveInfo;
        if (visit.Titans.Speed(visit.Session.HeroId, move.MoveMode, move.KyungGongIdx) is >= 0 and var titan) return titan;
        if (move.KyungGongIdx == 0 || GameTables.KyunggongSpeed(move.KyungGongIdx) is not (> 0 and var speed))
            return move.MoveMode ? Speeds.WalkSpeed : Speeds.RunSpeed;
        var shop = hero.ShopItemOption;
        speed += GameTables.HeroPassiveSpeed(hero.AbilityInfo, shop.AddSung) + shop.KyungGongSpeed;
        return visit.Game.Misc.Weather == MiscSession.WeatherSnow && shop.Avatar[BootsPlace] is >= FirstSnowBoots and <= LastSnowBoots
            ? speed + SnowBootsGain
            : speed;
    }

    /// <summary>What is left of a speed under the arts that slow the hero. They don't add up: one of them counts.</summary>
    private float StatusMoveSpeed(float ori)
    {
        var slowed = 0f;
        foreach (var art in visit.SkillObjects.All)
            if ((art.HeroKind & MeantIll) != 0 && SkillDb.Get(art.Idx) is { SpeedType: 1, SpeedRate: not 0 and var rate })
                slowed = rate * 0.01f * ori;
        return ori - slowed;
    }

    /// <summary>Asks the server for a lightfoot, or with 0 for plain feet again.</summary>
    public void Send(ushort grade)
    {
        var wish = new MSG_DWORD2 { dwObjectID = visit.Session.HeroId, dwData1 = visit.Session.HeroId, dwData2 = grade };
        if (visit.Game.Send(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, wish)) Set(grade);
    }

    public void Set(ushort grade)
    {
        if (visit.Session.Hero is { } hero) hero.SendMoveInfo.KyungGongIdx = grade;
        if (visit.Hero.Avatar != null) visit.Hero.Avatar.LightfootGrade = grade;
        visit.Scene.SetHeroSpeed(Speed());
    }

    /// <summary>Somebody runs lightly from now on, or on plain feet with grade 0.</summary>
    public void OnLightfoot(MSG_DWORD2 m)
    {
        var (id, grade) = (m.dwData1, (ushort)m.dwData2);
        if (id == visit.Session.HeroId) Set(grade);
        else if (visit.Actors.Find(id) is { Obj.Character: { } c } a)
        {
            c.MoveInfo.KyungGongIdx = grade;
            if (a.Player != null) a.Player.LightfootGrade = grade;
        }
    }

    public void OnLightfootEnded(string why)
    {
        Selected = 0;
        Set(0);
        visit.Walk.Stop();
        visit.Say(why);
    }

    public void OnLightfootTrained(MSG_DWORD2 m)
    {
        if (visit.Session.Find(m.dwData1)?.Character is { } c) c.MoveInfo.AbilityKyungGongLevel = (ushort)m.dwData2;
    }

    /// <summary>He arrives as the server has him, else with his earlier choice.</summary>
    public void Resume(ushort inUse) => Selected = inUse != 0 ? inUse : RememberedLightfoot(visit.Session.HeroId);

    /// <summary>The choice that the hero made on an earlier day. Should he have lost the art since, the server will say so.</summary>
    private ushort RememberedLightfoot(uint hero) =>
        Settings.Int(LightfootEnabled + hero) != 0
            ? (ushort)Math.Clamp(Settings.Int(LightfootEffect + hero), 0, ushort.MaxValue)
            : (ushort)0;
}
