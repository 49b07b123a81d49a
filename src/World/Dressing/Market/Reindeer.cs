/*
 * Builds a stag or a calf from rods and balls in its own frame, with hooves on y = 0 and the head
 * towards -z. Both share body, legs, collar and lights; the calf flag swaps the colours and
 * chooses between antlers and spots with a bow. Snow and lights go on last at fixed places that
 * match the body, so moving a body part means moving what lies on it. Build also appends bulb
 * places to the caller's list, still in this frame, for the caller to move with the figure.
 */
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>The stag with its antlers, or the spotted calf with its red nose and a bow.</summary>
internal sealed class Reindeer(ShapeBatch b, bool calf)
{
    private static readonly Color cream = Color.Bytes(239, 209, 158), antler = Color.Bytes(199, 158, 107);

    private readonly Color coat = calf ? Color.Bytes(194, 131, 76) : Color.Bytes(152, 92, 56);

    public void Build(List<Vector3> bulbs)
    {
        Body();
        foreach (var side in ShapeBatch.BothSides)
        {
            EarAndEye(side);
            foreach (var end in ShapeBatch.BothSides) Leg(side, end);
            if (calf) SpotsAndBow(side);
            else Antlers(side);
        }
        // The neck is about 0.198 thick in radius at the collar's lower end and 0.181 at its upper
        // end, so radii of 0.214 and 0.2 keep the collar just outside it.
        b.Rod(new(0, 1.34f, -0.432f), new(0, 1.415f, -0.471f), 0.214f, 0.2f, calf ? Pine : Velvet, 16);     // collar
        b.Ball(new(0, 1.32f, -0.65f), new(0.056f, 0.065f, 0.047f), Gold);                                   // bell
        Snowed();
        Lights(bulbs);
    }

    private void Body()
    {
        b.Ball(new(0, 0.95f, 0.03f), new(0.32f, 0.38f, 0.66f), coat);
        b.Ball(new(0, 0.91f, -0.32f), new(0.29f, 0.37f, 0.33f), coat);                      // chest
        b.Rod(new(0, 1.06f, -0.29f), new(0, 1.57f, -0.54f), 0.26f, 0.147f, coat, 14);       // neck
        b.Ball(new(0, 1.29f, -0.48f), new(0.183f, 0.27f, 0.14f), cream);                    // throat
        b.Ball(new(0, 1.61f, -0.58f), new(0.202f, 0.205f, 0.27f), coat);                    // head
        b.Ball(new(0, 1.54f, -0.79f), new(0.149f, 0.116f, 0.195f), cream);                  // muzzle
        b.Ball(new(0, 1.56f, -0.948f), new(0.104f, 0.078f, 0.071f), calf ? Color.Bytes(255, 48, 55) : Coal);
        b.Rod(new(0, 1.09f, 0.57f), new(0, 1.25f, 0.76f), 0.11f, 0.038f, cream);            // tail
    }

    private void EarAndEye(int side)
    {
        b.Rod(new(0.14f * side, 1.7f, -0.5f), new(0.36f * side, 1.83f, -0.47f), 0.082f, 0.014f, coat);
        // The pale inner ear is a thinner rod set towards -z, so it shows only from the front. The
        // glint in the eye is set forward in the same way.
        b.Rod(new(0.19f * side, 1.74f, -0.55f), new(0.325f * side, 1.81f, -0.495f), 0.041f, 0.009f, cream);
        b.Ball(new(0.164f * side, 1.66f, -0.709f), new(0.041f, 0.047f, 0.042f), Coal);
        b.Ball(new(0.184f * side, 1.677f, -0.733f), new(0.014f, 0.014f, 0.012f), Snow, 8, 5);
    }

    /// <param name="end">-1 in front, 1 behind.</param>
    private void Leg(int side, int end)
    {
        var z = 0.39f * end;
        // The knee bends away from the middle of the body, and the ankle comes part of the way
        // back. For side -1 and end -1 the hip is at z = -0.39, the knee at -0.51 and the ankle at
        // -0.45.
        var knee = new Vector3(0.206f * side, 0.49f, z + 0.12f * end);
        var ankle = new Vector3(0.216f * side, 0.13f, z + 0.06f * side);        // one side a little ahead of the other
        b.Rod(new(0.184f * side, 0.92f, z), knee, 0.113f, 0.065f, coat);
        b.Rod(knee, ankle, 0.065f, 0.044f, coat);
        b.Ball(new(ankle.X, 0.083f, ankle.Z - 0.026f), new(0.075f, 0.082f, 0.101f), Coal);
        b.FootSnow(ankle.X, ankle.Z - 0.026f, 0.085f, 0.112f, side);
    }

    private void SpotsAndBow(int side)
    {
        for (var j = 0; j < 4; j++)
            b.Ball(new((0.265f - 0.012f * j) * side, 1.1f + 0.044f * (j % 2), 0.11f * j), new(0.041f, 0.033f, 0.046f), cream, 8, 5);
        b.Rod(new(0, 1.36f, -0.686f), new(0.2f * side, 1.43f, -0.66f), 0.035f, 0.1f, Pine);
        b.Rod(new(0.031f * side, 1.36f, -0.68f), new(0.09f * side, 1.21f, -0.66f), 0.043f, 0.034f, Pine);
    }

    private void Antlers(int side)
    {
        // Each rod starts with the thickness at which the last one ended, so the main beam tapers
        // without steps from 0.066 to 0.006. The tines branch off at these two joints and between
        // them.
        var low = new Vector3(0.24f * side, 2.02f, -0.46f);
        var high = new Vector3(0.38f * side, 2.22f, -0.25f);
        b.Rod(new(0.105f * side, 1.745f, -0.54f), low, 0.066f, 0.052f, antler);
        b.Rod(low, high, 0.052f, 0.039f, antler);
        b.Rod(high, new(0.44f * side, 2.42f, -0.14f), 0.039f, 0.006f, antler);
        b.Rod(low, new(0.21f * side, 2.185f, -0.64f), 0.044f, 0.008f, antler);
        b.Rod(Vector3.Lerp(low, high, 0.53f), new(0.43f * side, 2.29f, -0.51f), 0.035f, 0.006f, antler);
        b.Rod(high, new(0.53f * side, 2.38f, -0.3f), 0.031f, 0.006f, antler);
    }

    private void Snowed()
    {
        b.SnowPatch(new(0.015f, 1.323f, 0.063f), 0.158f, 0.22f);
        b.SnowPatch(new(-0.052f, 1.284f, 0.331f), 0.112f, 0.142f);
        b.SnowPatch(new(0.018f, 1.799f, -0.566f), 0.102f, 0.099f);
        if (calf) return;
        // These lie on the upper joint of each antler, at (0.38, 2.22, -0.25) in Antlers. The calf
        // has returned already, as its snow would hang in the air.
        foreach (var side in ShapeBatch.BothSides) b.SnowPatch(new(0.382f * side, 2.249f, -0.25f), 0.052f, 0.043f);
    }

    // Round the collar, and along both flanks.
    private void Lights(List<Vector3> bulbs)
    {
        // A closed ring, tilted with the collar: t = 0 and t = 1 are both in front at y = 1.378, z
        // = -0.675, and t = 0.5 is behind the neck at y = 1.463, z = -0.261.
        b.LightStrand(bulbs, 11, t =>
            new(0.22f * float.SinPi(2 * t), 1.378f + 0.0425f * (1 - float.CosPi(2 * t)), -0.468f - 0.207f * float.CosPi(2 * t)));
        foreach (var side in ShapeBatch.BothSides)
            b.LightStrand(bulbs, 7, t =>
                new(side * (0.198f + 0.13f * float.SinPi(t)), 1.19f - 0.117f * float.SinPi(t), 0.87f * t - 0.407f));
    }
}
