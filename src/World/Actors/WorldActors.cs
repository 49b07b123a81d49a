using VQ.World;

namespace VQ.Actors;

/// <summary>
/// The map's own NPCs, which don't depend on the server, and the hero when there is no server. They are created and removed with
/// the map.
/// </summary>
public sealed partial class WorldActors : Component
{
    private const float WalkCm = 201;       // a second: faster ones run

    private LoadedMap? map;

    public static WorldActors? I { get; private set; }

    /// <summary>Gender of the offline hero.</summary>
    public bool HeroWoman { get; set; }

    /// <summary>Whether to replace the scene's hero with a player avatar.</summary>
    public bool ReplaceHero { get; set; } = true;

    public PlayerAvatar? Hero { get; private set; }

    public static WorldActors Enable(bool heroWoman)
    {
        I ??= new Node("World Actors", Boot.Root).Add<WorldActors>();
        I.HeroWoman = heroWoman;
        I.Enabled = true;
        return I;
    }

    protected override void OnFrame()
    {
        if (WorldScene.I is not { Loaded: true, Map: { } shown } scene)
        {
            if (map != null) ClearNpcs();
            map = null;
            if (Hero != null) Hero.Node.Active = false;
            return;
        }
        if (shown != map)
        {
            ClearNpcs();
            map = shown;
            if (SpawnStaticNpcs) spawning = Start(SpawnNpcs(scene, shown));
        }
        if (ReplaceHero) UpdateHero(scene);
    }

    protected override void OnDestroyed()
    {
        ClearNpcs();
        if (I == this) I = null;
    }

    private void UpdateHero(WorldScene scene)
    {
        if (Hero is not { Alive: true })
        {
            Hero = ActorFactory.SpawnPlayer(HeroWoman, scene.Node);
            Hero.Node.Name = "Hero avatar";
            Hero.Node.Active = false;       // the scene's placeholder is shown until the avatar has loaded
            return;
        }
        if (!Hero.Loaded || scene.Hero == Hero) return;
        Hero.Node.SetParent(scene.Node);
        Hero.Node.Active = true;
        scene.ReplaceHeroActor(Hero);
        if (scene.Hero != Hero)
        {
            Hero.Node.Active = false;
            return;
        }
        Hero.Animator!.AlwaysUpdate = true;
        // From now on the mover sets the hero's motions.
        Hero.PlayMotion(scene.Mover is not { IsMoving: true } mover ? "stand" : mover.SpeedCm > WalkCm ? "run" : "walk");
    }
}
