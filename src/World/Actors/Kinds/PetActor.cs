/*
 * Keeps the last motion asked of a pet in PendingMotion, so that a request made before the model
 * exists plays once it does.
 */
using System.Collections;

namespace VQ.Actors;

public sealed class PetActor : KindActor
{
    private const int Stand = 1, Walk = 2, Run = 4, Died = 9;

    public IEnumerator Load(KindInfo info) => LoadAppearance(info);

    public override void PlayMotion(string? name)
    {
        PendingMotion = name ?? "stand";
        if (Model == null) return;
        var index = name switch
        {
            "run" => HasMotion(Run) ? Run : Walk,
            "walk" => Walk,
            "die" => Died,
            _ => Stand,
        };
        // A motion that can't be played gives way to standing, unless standing itself failed.
        if (!PlayMotionIndex(index, loop: index != Died) && index != Stand) PlayMotionIndex(Stand, loop: true);
    }

    protected override void OnModelReady()
    {
        SetBase(Stand);
        PlayMotion(PendingMotion);
    }
}
