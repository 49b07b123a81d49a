using System.Numerics;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>The soft shadow under an actor's feet, since actors cast no shadows. It moves with the body.</summary>
internal static class GroundShadow
{
    public const string Joint = "Shadow";
    private const string Texture = "shadow.png";
    private const float Height = 0.05f;        // metres above the ground, so that stones don't show through

    /// <summary>Where it lies when the body is somewhere else than at rest.</summary>
    public static Vector3 Under(Vector3 moved) => new(moved.X, Height, moved.Z);

    /// <param name="wide">Half its width in metres; its length goes from front to back.</param>
    public static void AddTo(VqcmFile file, float wide, float @long)
    {
        // Drawn before all other transparent meshes.
        const uint First = unchecked((uint)-40 << 24) & 0x7F000000;
        var node = file.Node(Joint, at: Under(default));
        var material = file.Material("shadow", Texture, Vqcm.MatAlphaBlend | Vqcm.MatSelfIllum, transparency: 0.02f);
        var shape = file.Rigid("shadow", node, Vqcm.MeshNoZWrite | First);
        int Corner(float x, float z) => shape.Vertex(new(x * wide, Height, z * @long), new((x + 1) / 2, (z + 1) / 2), Vector3.UnitY);
        shape.Quad(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), material);
    }

    public static void Save(SampleFiles files) => files.AddContent("chars/tex.png/" + Texture, Drawing.Fill(64, 64, (x, y) =>
    {
        var far = new Vector2(x - 31.5f, y - 31.5f).Length() / 31.5f;
        return Palette.Night.Fade(0.85f * MathF.Pow(Wash.SmoothStep(1, 0, far), 1.2f));
    }).EncodePng());
}
