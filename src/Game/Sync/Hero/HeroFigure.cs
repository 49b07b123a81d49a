using VQ.Actors;
using VQ.Net;
using VQ.World;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The hero's figure on the map, and the plain facts about him that everybody asks for.</summary>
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

    /// <summary>He is engraving a seal.</summary>
    public bool Engraving => visit.Game.FortWar.HeroEngraveState || visit.Game.Siege.HeroEngraveState;

    /// <summary>He keeps a stall, or sits at a trade.</summary>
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

    /// <summary>Puts the figure in the placeholder's place, where the server has him.</summary>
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
        visit.Scene.SetHeroSpeed(visit.Pace.Speed());
        WorldActors.Enable(avatar.Woman).ReplaceHero = false;
    }

    /// <summary>Another figure, which is still loading, stands for him from now on.</summary>
    public void Replace(PlayerAvatar avatar)
    {
        Avatar = avatar;
        avatar.LightfootGrade = visit.Lightfoot.Selected;
        PoseAlways(avatar);
        visit.Scene.ReplaceHeroActor(avatar);
    }

    /// <summary>From when its model comes, however late that is.</summary>
    private static void PoseAlways(PlayerAvatar avatar) => avatar.Ready += _ => avatar.Animator?.AlwaysUpdate = true;

    /// <summary>Turns him on the spot.</summary>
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
