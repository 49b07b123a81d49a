namespace VQ.World;

// Blows, cries and deaths: the farther from the hero, the quieter.
public sealed partial class MapMusic
{
    private const float Near = 15, LeastHearing = 70, BeyondView = 1.35f;        // metres
    private const double LatestCue = 0.3; // s after the blow; its first sound may still be loading
    private const float MostReach = 2.5f; // as a multiple of the camera's distance from the hero

    private static SoundSource? combatAudio, deathAudio;

    /// <summary>A sound is about to be played: its name, and what plays it.</summary>
    public static event Action<string, SoundSource>? CombatPlayed;

    /// <param name="key">A name, or the number that effect scripts give it.</param>
    /// <param name="position">In metres.</param>
    public static void CombatSound(string key, Vector3 position, bool monsterDeath)
    {
        var level = Volumes.EffectsLevel;
        if (Boot.Root == null || level <= 0) return;
        var world = WorldScene.I?.Hero == null ? null : WorldScene.I;
        var hero = world == null ? default : Cm.ToScene(world.HeroPositionCm);
        var gain = CombatGain(world == null ? 0 : Vector3.Distance(hero, position), HearingRadius(WorldScene.I?.Cam?.Cam, hero));
        if (gain <= 0 || Resources.Sound("Sound/Combat/" + key) is not { } sound) return;
        ref var source = ref monsterDeath ? ref deathAudio : ref combatAudio;
        if (source is not { Alive: true }) source = Boot.Root.Add<SoundSource>();
        CombatPlayed?.Invoke(key, source);
        source.PlayOnce(sound, gain * level, LatestCue);
    }

    /// <summary>
    /// What can be seen at the edge of the screen can just be heard. Of a view toward the horizon only the nearer part counts, so that
    /// the range depends on the zoom and not on how far the camera looks up.
    /// </summary>
    public static float HearingRadius(Camera? camera, Vector3 hero) =>
        camera == null
            ? LeastHearing
            : MathF.Max(LeastHearing, BeyondView * MathF.Max(Reach(camera, new(1, 0), hero), Reach(camera, Vector2.One, hero)));

    /// <summary>From 1 near the hero to 0 at the hearing radius.</summary>
    public static float CombatGain(float distance, float radius) =>
        radius == Near ? 1 : 1 - Math.Clamp((distance - Near) / (radius - Near), 0, 1);

    /// <summary>How far from the hero the view reaches at a point of the screen.</summary>
    private static float Reach(Camera camera, Vector2 point, Vector3 hero)
    {
        var ray = camera.ViewportRay(point);
        var length = MathF.Min((camera.Far - camera.Near) / Vector3.Dot(ray.Direction, camera.Forward),
            MostReach * Vector3.Distance(ray.Origin, hero));
        if (ray.Direction.Y < -0.001f) length = Math.Clamp((hero.Y - ray.Origin.Y) / ray.Direction.Y, 0, length);
        var end = ray.At(length);
        return Vector2.Distance(new(end.X, end.Z), new(hero.X, hero.Z));
    }
}
