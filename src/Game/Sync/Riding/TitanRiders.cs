using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Players in titans: how these look, and how fast they are.</summary>
internal sealed class TitanRiders(Visit visit)
{
    private const int LookBytes = 20;
    private const float TitanWalkSpeed = 300;
    private const float TitanCameraCm = 2500, CameraAfterTitanCm = 1000;

    public bool HeroInTitan => Rides(visit.Session.HeroId);

    /// <summary>Whether the table has the speeds of the hero's titan.</summary>
    public bool HeroHasRow => LookOf(visit.Session.HeroId) is { } look && TitanRow(look) != null;

    public bool Rides(uint id) => visit.Game.Titan.Rides(id);

    public TitanLook? LookOf(uint id) => Rides(id) ? visit.Game.Titan.Looks.GetValueOrDefault(id) : null;

    /// <summary>Speed in the titan; -1 for those without one.</summary>
    public float Speed(uint id, bool walkMode, int kyunggongIdx)
    {
        if (LookOf(id) is not { } look) return -1;
        if (kyunggongIdx == 0 && walkMode) return TitanWalkSpeed;
        var step = kyunggongIdx switch { 0 => 0, 2602 => 2, 2604 => 3, _ => 1 };
        return TitanRow(look)?.Float(TitanGrades.CellOf(look.Grade, TitanColumn.Speed + step))
            ?? (step == 0 ? ActorSpeeds.RunSpeed : TitanWalkSpeed);
    }

    private static TableRow? TitanRow(TitanLook look) => TitanGrades.Row(look.Kind, look.Grade);

    /// <summary>A player has come into sight, perhaps in a titan.</summary>
    public void OnSeen(NetActor a, SEND_CHARACTER_TOTALINFO c)
    {
        var look = c.AddableInfo.Find(AddableInfoKind.TitanAppearanceInfo) is { InfoSize: >= LookBytes } info
            ? TitanWorkshop.ReadLook(info.Reader())
            : null;
        visit.Game.Titan.PlayerSeen(a.Id, c.bInTitan != 0, look);
        if (c.bInTitan != 0 && look != null) ShowTitan(a.Player!, look);
    }

    private void ShowTitan(PlayerAvatar avatar, TitanLook? look)
    {
        avatar.SetTitan(look);
        visit.Sync.TitanLooksApplied++;
    }

    /// <summary>For tests: shows the hero in a titan, without the server.</summary>
    public void TestHero(TitanLook? look)
    {
        visit.Hero.Avatar?.SetTitan(look);
        SetCamera(look);
    }

    private void SetCamera(TitanLook? look) =>
        visit.Scene.Cam?.SetTitanCamera(look != null, look != null ? TitanCameraCm : CameraAfterTitanCm);

    public void OnRiderChanged(uint id)
    {
        var own = id == visit.Session.HeroId;
        var look = LookOf(id);
        if ((own ? visit.Hero.Avatar : visit.Actors.Find(id)?.Player) is { } avatar) ShowTitan(avatar, look);
        // The effects of the rider's clothes are off while they ride a titan.
        if ((own ? visit.Session.Hero?.ChrTotalInfo : visit.Session.Find(id)?.Character?.TotalInfo) is { } rider)
            visit.Auras.Show(id, rider, rebuilt: false);
        if (!own) return;
        SetCamera(look);
        if (look != null && !visit.Life.Dead && visit.Session.Hero?.ChrTotalInfo is { bPeace: true } hero)
        {
            hero.bPeace = false;
            visit.Hero.Avatar?.SetBattle(true);
        }
        visit.Scene.SetHeroSpeed(visit.HeroSpeed.Speed());
    }
}
