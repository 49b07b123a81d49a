using VQ.Actors;
using VQ.Net;
using VQ.World;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The hero's avatar on the map, and basic facts about the hero.</summary>
internal sealed class HeroFigure(Visit visit)
{
    /// <summary>"Not while you are hidden."</summary>
    public const int HiddenMessage = 1329;

    private const float FirstFacing = 180;

    /// <summary>Null until the map has loaded.</summary>
    public PlayerAvatar? Avatar { get; private set; }

    public Vector3 PositionCm => visit.Scene.HeroPositionCm;

    public float AngleDeg => visit.Scene.HeroAngleDeg;

    public bool Moving => visit.Scene.Mover is { IsMoving: true };

    /// <summary>The hero has become invisible by using a stealth skill.</summary>
    public bool Hidden => visit.Game.Skills.SpecialState[SkillChecks.Hiding];

    /// <summary>The hero is engraving a seal.</summary>
    public bool Engraving => visit.Game.FortWar.HeroEngraveState || visit.Game.Siege.HeroEngraveState;

    /// <summary>The hero keeps a stall, or is trading.</summary>
    public bool Trading => visit.Game.Stall.Mine || visit.Game.Trade.State == ExchangeSession.Phase.Trading;

    /// <summary>A <see cref="WeaponType"/>.</summary>
    public int Weapon =>
        visit.Session.Hero is { } hero ? GameTables.WeaponTypeOfItem(hero.ChrTotalInfo.WearedItemIdx[eWearedItem.Weapon]) : 0;

    /// <summary>Begins to load the figure.</summary>
    public PlayerAvatar Make()
    {
        var hero = visit.Session.Hero;
        Avatar = ActorFactory.SpawnPlayer(hero?.ChrTotalInfo.Gender == ActorSpawner.WomanGender, visit.Scene.Node);
        Avatar.Node.Name = "Hero avatar";
        if (hero != null) PlayerLooks.ApplyWorldLook(Avatar, hero.ChrTotalInfo, hero.ShopItemOption);
        PoseAlways(Avatar);
        return Avatar;
    }

    /// <summary>Puts the avatar in place of the placeholder, at the position that the server has sent.</summary>
    public void Settle()
    {
        var avatar = Avatar!;
        var lightfoot = visit.Session.Hero?.SendMoveInfo.KyungGongIdx ?? 0;
        avatar.LightfootGrade = lightfoot;
        visit.Lightfoot.Resume(lightfoot);
        visit.Scene.ReplaceHeroActor(avatar);
        if (!avatar.Loaded)
        {
            avatar.SetPlaceholderVisible(true);
            Log.Warn("[VQ] game: hero model did not load; the placeholder capsule stays");
        }
        avatar.PlayMotion("stand");
        avatar.DisplayName = visit.Session.HeroName;
        avatar.ShowLabel = true;
        visit.Scene.SetHeroPosition(OnMap(visit.Session.Position), FirstFacing);
        visit.Scene.SetHeroSpeed(visit.HeroSpeed.Speed());
        WorldActors.Enable(avatar.Woman).ReplaceHero = false;
    }

    /// <summary>Replaces the avatar with another one, which is still loading.</summary>
    public void Replace(PlayerAvatar avatar)
    {
        Avatar = avatar;
        avatar.LightfootGrade = visit.Lightfoot.Selected;
        PoseAlways(avatar);
        visit.Scene.ReplaceHeroActor(avatar);
    }

    /// <summary>Keeps the avatar's pose up to date off screen too, as soon as its model has loaded.</summary>
    private static void PoseAlways(PlayerAvatar avatar) => avatar.Ready += _ => avatar.Animator?.AlwaysUpdate = true;

    /// <summary>Turns the hero on the spot towards a place.</summary>
    public void Face(Vector3 cm)
    {
        var at = PositionCm;
        if (FlatDistanceSquared(at, cm) > 1) visit.Scene.SetHeroPosition(at, GameAngle.FromDirection(cm.X - at.X, cm.Z - at.Z));
    }

    public void Remove()
    {
        Avatar?.ShowLabel = false;
        Avatar?.Node.Destroy();
        Avatar = null;
    }
}
