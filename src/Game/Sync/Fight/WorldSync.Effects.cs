namespace VQ.Game;

// Visual effects. So far only the places where the rest of the world asks for them.
public sealed partial class WorldSync
{
    private const int BirthEffect = 1, AppearEffect = 80;

    /// <summary>Effects that end by themselves: when, in game time, by <see cref="FxKey"/>.</summary>
    private readonly Dictionary<long, double> fxExpire = [];

    /// <summary>Grows with every map left: routines of the one before end.</summary>
    private int fxMapGeneration;

    /// <summary>Under which an object carries a lasting effect.</summary>
    public static long FxKey(uint id, int key) => id * 256L + (byte)key;

    /// <summary>Who can carry an effect: the hero and whoever the server shows, but not the map's own people.</summary>
    private ActorBase? EffectActor(uint id) => id == session?.HeroId ? HeroAvatar : Find(id)?.Actor;

    private void PlayEffectNum(uint id, int num, int titanNum) { }

    private void PlayEffectNumAt(ActorBase actor, int num, bool woman) { }

    private void AddObjectFx(uint id, int key, int num, int titanNum) { }

    private void AddObjectFxScript(uint id, int key, string? script, bool aura) { }

    private void RemoveObjectFx(uint id, int key) { }

    /// <summary>All lasting effects of somebody who leaves.</summary>
    private void RemoveObjectFx(uint id) { }

    /// <summary>All lasting effects of the map, and its weather.</summary>
    private void ClearObjectFx()
    {
        fxMapGeneration++;
        fxExpire.Clear();
    }

    /// <summary>Lets somebody sit behind his stall.</summary>
    private void StallPose(uint id, PlayerAvatar avatar, bool on) { }

    private void UpdateWeather() { }
}
