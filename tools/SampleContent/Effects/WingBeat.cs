using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>The bones and the slow beat that the violet wings borrow. It has nothing to show itself.</summary>
internal static class WingBeat
{
    private const int Frames = 72;

    // For the wing at -x and the one at +x: the hinge, and the first of three bones for the upper, middle and lower feathers.
    private static readonly (int Side, int Hinge, int[] Chains)[] wings = [(-1, 2, [3, 10, 18]), (1, 6, [7, 14, 21])];

    public static byte[] Write()
    {
        var file = new VqcmFile { Flags = Vqcm.FlagPart };
        var beat = new VqcmClip("costume_wing_50", Frames - 1);
        var back = file.Node(Name(1));
        foreach (var (side, hingeNumber, chains) in wings)
        {
            var hinge = file.Node(Name(hingeNumber), back);
            Swing(beat, hingeNumber, side * 13, lag: 0);
            foreach (var (group, first) in chains.Index())
            {
                var parent = hinge;
                for (var i = 0; i < 3; i++)
                {
                    parent = file.Node(Name(first + i), parent);
                    Swing(beat, first + i, side * 4, lag: 0.08f * (i + 1) + 0.03f * group);
                }
                // The middle chains end in a fourth bone, which moves no feather.
                if (group == 1) file.Node(Name(first + 3), parent);
            }
        }
        file.Motion(beat, 1);
        return file.Write();
    }

    private static string Name(int bone) => $"Bone{bone:00}";

    /// <param name="lag">Share of a beat by which it follows the hinge.</param>
    private static void Swing(VqcmClip beat, int bone, float degrees, float lag)
    {
        for (var frame = 0; frame < Frames; frame++)
        {
            var phase = 2 * ((float)frame / Frames - lag);
            beat.Turn(Name(bone), frame, 0, degrees * float.SinPi(phase), 0.35f * degrees * float.CosPi(phase));
        }
    }
}
