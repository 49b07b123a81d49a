/*
 * Bakes the heroes' timelines into one file and registers each under the numbers it is asked for
 * by. AddTo works through standing and going, the fighting motions of each weapon, falls, leaps,
 * sitting and gestures. Weapon numbers are computed from the index, the rest are written out, so a
 * new motion must keep clear of both.
 */
namespace VQ.SampleContent;

/// <summary>Everything that heroes can do, under the numbers by which the client asks for it.</summary>
internal static class HeroMotions
{
    private const float WalkSpeed = 2, RunSpeed = 4;        // m/s

    /// <param name="scale">Scale of the figure. A smaller one takes longer steps for its size.</param>
    /// <param name="ease">Pose of the arms at rest.</param>
    public static void AddTo(VqcmFile file, MotionBaker baker, float scale, Pose ease)
    {
        // A figure of scale 0.9 walks at 2 / 0.9, about 2.22, in its own measure. The same value
        // shapes the steps and goes to the baker, so that feet and ground agree.
        var walk = WalkSpeed / scale;
        var run = RunSpeed / scale;
        void Add(string name, PoseTimeline timeline, params ReadOnlySpan<int> numbers) => file.Motion(baker.Bake(name, timeline), numbers);
        // For motions that cover ground: unlike Add, it hands the baker a speed.
        void Going(string name, PoseTimeline timeline, float speed, params ReadOnlySpan<int> numbers) =>
            file.Motion(baker.Bake(name, timeline, speed), numbers);

        Add("stand", Steps.Stand(ease), 1, 258);
        Add("stand with a sabre", Steps.Stand(Steps.Shouldered), 51);
        Add("stand with a spear", Steps.Stand(Steps.Upright), 52);
        Going("walk", Steps.Walk(walk, Steps.AtEase), walk, 2);
        Going("walk with a sabre", Steps.Walk(walk, Steps.Shouldered, 0.35f), walk, 53);
        Going("walk with a spear", Steps.Walk(walk, Steps.Upright, 0.35f), walk, 54);
        Going("run", Steps.Run(run, Steps.AtEase), run, 3);
        Going("run with a sabre", Steps.Run(run, Steps.Shouldered, 0.3f), run, 55);
        Going("run with a spear", Steps.Run(run, Steps.Upright, 0.3f), run, 56);

        // Six kinds of weapons: the numbers of each follow those of the one before.
        for (var weapon = 0; weapon < Fighting.All.Length; weapon++)
        {
            // With six kinds, ready fills 4 to 9 and 45 to 50, walking 10 to 15 and running 16 to
            // 21. Each kind has 30 numbers for blows from 71 on: the fourth blow of the third kind
            // is 71 + 60 + 3 = 134. A seventh kind would start at 251, which is the bow.
            var blows = Fighting.All[weapon];
            Add($"ready {weapon + 1}", blows.Stand(), 4 + weapon, 45 + weapon);
            Going($"walk ready {weapon + 1}", Steps.Walk(walk, blows.Guard, 0.3f), walk, 10 + weapon);
            Going($"run ready {weapon + 1}", Steps.Run(run, blows.Guard, 0.3f), run, 16 + weapon);
            for (var blow = 0; blow < blows.Lands.Length; blow++)
                Add($"blow {weapon + 1} {blow + 1}", blows.Strike(blow), 71 + 30 * weapon + blow);
        }

        Add("struck from the left", Falls.Struck(1, Fighting.Fists.Ready), 22);
        Add("struck from the right", Falls.Struck(-1, Fighting.Fists.Ready), 23);
        Add("struck", Falls.Struck(0, Fighting.Fists.Ready), 24);
        Add("flung", Falls.Flung(Fighting.Fists.Ready), 25);
        Add("fall", Falls.Fall(Fighting.Fists.Ready), 26);
        Add("lying", Falls.Rest(Falls.Lying), 43);
        Add("lying far", Falls.Rest(Falls.Far), 44);

        // Leap, glide and land take neighbouring numbers, three sets in all: 27 to 29, 30 to 32
        // and 33 to 35.
        Add("leap", Leaps.Leap(), 27, 30, 33);
        Going("glide", Leaps.Glide(), run * 1.5f, 28, 31, 34);
        Add("land", Leaps.Land(), 29, 32, 35);

        Add("sit down", Seat.Down(), 36, 40, 256);
        Add("sit", Seat.Still(), 37, 41, 257);
        Add("get up", Seat.Up(), 38, 42);
        Add("struck sitting", Seat.Struck(), 39);

        // The gestures skip 256 to 258, which sitting and standing already use.
        Add("bow", Gestures.Bow(), 251);
        Add("cheer", Gestures.Cheer(), 252);
        Add("weep", Gestures.Weep(), 253);
        Add("nod", Gestures.Nod(), 254);
        Add("refuse", Gestures.Refuse(), 255);
        Add("kowtow", Gestures.Kowtow(), 259);
    }
}
