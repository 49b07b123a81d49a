/*
 * Step picks a camera state from whether the hero is dead, sitting or neither, and passes it on
 * only when it changes.
 */
using VQ.Actors;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Moves the view with the hero's head when the hero sits or lies.</summary>
internal sealed class HeroView(Visit visit)
{
    private int heroCamState = -1;

    public void Step()
    {
        if (visit.Hero.Avatar is not { } hero || visit.Scene.Cam is not { } camera) return;
        var state = visit.Life.Dead ? WorldCamera.CharDie
            : hero.InStateMotion(HeroRest.RestingMotion) || hero.InStateMotion(PlayerMotions.StreetStallIng)
                ? WorldCamera.CharSit : WorldCamera.CharNormal;
        if (state == heroCamState) return;
        // Only a change to the normal state can be immediate: as the first state, or after death.
        // Standing up from a seat passes 1.
        var risesAtOnce = heroCamState is -1 or WorldCamera.CharDie && state == WorldCamera.CharNormal;
        camera.SetCharState(state, risesAtOnce ? 0 : 1);
        heroCamState = state;
    }
}
