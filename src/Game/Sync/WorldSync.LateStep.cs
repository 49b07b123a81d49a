using VQ.World;

namespace VQ.Game.Sync;

// What follows when everybody's pose of this frame is known.
public sealed partial class WorldSync
{
    private const int RestingMotion = 37, StallMotion = 41;

    private int heroCamState;

    internal void LateStep()
    {
        LowerCamera();
        SeatRiders();
    }

    /// <summary>The view follows the hero's head when he sits or lies.</summary>
    private void LowerCamera()
    {
        if (HeroAvatar is not { } hero || scene?.Cam is not { } camera) return;
        var state = HeroDead ? WorldCamera.CharDie
            : hero.InStateMotion(RestingMotion) || hero.InStateMotion(StallMotion) ? WorldCamera.CharSit : WorldCamera.CharNormal;
        if (state == heroCamState) return;
        var risesAtOnce = (heroCamState, state) == (WorldCamera.CharDie, WorldCamera.CharNormal);
        camera.SetCharState(state, risesAtOnce ? 0 : 1);
        heroCamState = state;
    }
}
