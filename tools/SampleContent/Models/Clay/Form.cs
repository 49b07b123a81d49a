using System.Numerics;

namespace VQ.SampleContent;

/// <param name="Flat">Where it lies on its part of the texture, in metres.</param>
/// <param name="Shade">From 0, where no light gets in, to 1 in the open.</param>
internal readonly record struct Corner(Vector3 Place, Vector3 Normal, Skin Skin, Vector2 Flat = default, float Shade = 1);

/// <summary>A triangle; seen from its front it runs clockwise.</summary>
/// <param name="Part">Of the figure: each may be painted in its own way.</param>
/// <param name="View">Triangles of one part and view lie side by side on the texture.</param>
/// <param name="Twin">Shows what is painted for the other side.</param>
internal readonly record struct Face(int A, int B, int C, int Part = 0, int View = 0, bool Twin = false);

/// <summary>A surface, ready to be painted.</summary>
internal sealed class Form
{
    public List<Corner> Corners { get; } = [];

    public List<Face> Faces { get; } = [];

    /// <summary>Tells parts apart more finely than by triangles.</summary>
    public Func<Vector3, int>? PartAt { get; init; }
}
