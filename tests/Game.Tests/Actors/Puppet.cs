/*
 * Builds a figure in memory so that tests need no model files. File describes nodes, materials,
 * meshes and motions, and Package writes that description to bytes and parses them again, so both
 * directions are used. Tests rely on its node order, names, sizes and key frames; changing one
 * here changes their expected numbers.
 */
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

/// <summary>
/// A small figure of boxes that faces -z: a red nose in front, its right arm (-x) blue and skinned over two bones,
/// a white hat that moves as one piece.
/// </summary>
internal static class Puppet
{
    public const int Stand = 1, Walk = 2, Nod = 3;
    public const string Head = "Bip01 Head", Arm = "Bip01 R UpperArm", Hand = "Bip01 R Hand";

    public static VqcmFile File(float nod = -40)
    {
        var file = new VqcmFile();
        // Places are relative to the parent: the hand ends up at y 0.9 + 0.45 - 0.4 = 0.95.
        var root = file.Node("Bip01", at: new(0, 0.9f, 0));
        var head = file.Node(Head, root, new(0, 0.6f, 0));
        var arm = file.Node(Arm, root, new(-0.25f, 0.45f, 0));
        var hand = file.Node(Hand, arm, new(0, -0.4f, 0));
        var skin = file.Material("skin", "skin.png");
        var sleeve = file.Material("sleeve", "sleeve.png");

        var body = file.Skinned("body");
        Box(body, new(-0.2f, 0, -0.1f), new(0.2f, 1.45f, 0.1f), skin, _ => [(root, 1)]);
        Box(body, new(-0.12f, 1.5f, -0.12f), new(0.12f, 1.8f, 0.12f), skin, _ => [(head, 1)]);
        Box(body, new(-0.04f, 1.6f, -0.3f), new(0.04f, 1.68f, -0.12f), sleeve, _ => [(head, 1)]);
        // The lower corners, at y 0.85, follow hand and arm in the ratio 3 to 1; the upper ones,
        // at 1.4, follow the arm alone.
        Box(body, new(-0.3f, 0.85f, -0.05f), new(-0.2f, 1.4f, 0.05f), sleeve, p => p.Y < 1 ? [(hand, 3), (arm, 1)] : [(arm, 1)]);
        Box(file.Rigid("hat", head), new(-0.2f, 1.8f, -0.2f), new(0.2f, 1.86f, 0.2f), skin, _ => []);
        file.Attach("head", head, Vqcm.AttachHead);

        var stand = new VqcmClip("stand", 10).Move("Bip01", 0, new(0, 0.9f, 0)).Move("Bip01", 5, new(0, 0.95f, 0));
        // One clip under two numbers, which gives the package two directory entries for a single
        // record.
        file.Motion(stand, Stand, 51);
        file.Motion(new VqcmClip("walk", 19).Turn(Arm, 0, 30).Turn(Arm, 10, -30), Walk);
        file.Motion(new VqcmClip("nod", 10).Turn(Head, 0, 0).Turn(Head, 10, nod), Nod);
        return file;
    }

    public static VqcmPackage Package() => VqcmPackage.Parse(File().Write(), parseAnims: false);

    public static void Box(VqcmShape shape, Vector3 min, Vector3 max, int material, Func<Vector3, (int, float)[]> bones)
    {
        Vector3 center = (min + max) / 2, half = (max - min) / 2;
        foreach (var side in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ })
        {
            // The top and bottom need another up, since a cross product with a parallel vector
            // would be zero.
            var up = side.Y == 0 ? Vector3.UnitY : Vector3.UnitZ;
            var right = Vector3.Cross(up, -side);       // as seen by someone who looks at this side
            int Corner(float x, float y)
            {
                // Goes from the centre to one of the cube's corners at ±1, scaled by half the size
                // on each axis.
                var place = center + (side + right * x + up * y) * half;
                return shape.Vertex(place, new((x + 1) / 2, (y + 1) / 2), default, bones(place));
            }
            // Bottom left, top left, top right, bottom right: clockwise for the viewer of this
            // side.
            shape.Quad(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), material);
        }
    }
}
