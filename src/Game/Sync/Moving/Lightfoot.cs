using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The running skill that the hero has selected, and which players are using one.</summary>
internal sealed class Lightfoot(Visit visit)
{
    private const string LightfootEnabled = "vq.lightfoot.enabled.", LightfootEffect = "vq.lightfoot.effect.";

    private bool restoring;

    /// <summary>The lightfoot that the player wants when the hero walks, 0 for none.</summary>
    public ushort Selected { get; private set; }

    /// <summary>Selects a lightfoot; choosing the selected one switches it off.</summary>
    public void Choose(ushort grade)
    {
        Selected = Selected == grade ? (ushort)0 : grade;
        Settings.Set(LightfootEnabled + visit.Session.HeroId, Selected != 0 ? 1 : 0);
        Settings.Set(LightfootEffect + visit.Session.HeroId, Selected);
        Settings.Save();
        visit.Walk.ApplyLightfoot();
    }

    /// <summary>Asks the server for a lightfoot; 0 switches it off.</summary>
    public void Send(ushort grade)
    {
        var request = new MSG_DWORD2 { dwObjectID = visit.Session.HeroId, dwData1 = visit.Session.HeroId, dwData2 = grade };
        if (visit.Game.Send(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, request)) Set(grade);
    }

    public void Set(ushort grade)
    {
        if (visit.Session.Hero is { } hero) hero.SendMoveInfo.KyungGongIdx = grade;
        if (visit.Hero.Avatar != null) visit.Hero.Avatar.LightfootGrade = grade;
        visit.Scene.SetHeroSpeed(visit.HeroSpeed.Speed());
    }

    /// <summary>A player changes to another lightfoot, or with grade 0 to none.</summary>
    public void OnLightfoot(MSG_DWORD2 m)
    {
        var id = m.dwData1;
        var grade = (ushort)m.dwData2;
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
        if (GameSystems.I is { } hub) hub.Skills.SkillNotice(why);
        else visit.Say(why);
    }

    public void OnLightfootTrained(MSG_DWORD2 m)
    {
        if (visit.Session.Find(m.dwData1)?.Character is { } c) c.MoveInfo.AbilityKyungGongLevel = (ushort)m.dwData2;
    }

    /// <summary>The hero arrives with the lightfoot that the server reports, or else with the one selected earlier.</summary>
    public void Resume(ushort inUse)
    {
        Selected = inUse;
        restoring = inUse == 0;
        Restore();
    }

    /// <summary>Restores the saved lightfoot once the abilities are known; if the hero can't use it any more, the fastest one.</summary>
    public void Restore()
    {
        if (!restoring || TrainingEntry.All.Count == 0) return;
        restoring = false;
        var id = visit.Session.HeroId;
        var remembered = Settings.Int(LightfootEffect + id, -1);
        if (remembered == 0 || Settings.Int(LightfootEnabled + id) == 0) return;
        Selected = (ushort)(TrainingEntry.BestLightfoot(SkillWindowModel.Of(visit.Session), remembered)?.Effect ?? 0);
    }
}
