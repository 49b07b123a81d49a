using System.Numerics;

namespace VQ.SampleContent;

/// <param name="Flat">Position on the texture of its part, in metres.</param>
/// <param name="Shade">Ambient occlusion, from 0 (fully occluded) to 1 (open).</param>
internal readonly record struct Corner(Vector3 Place, Vector3 Normal, JointWeights Weights, Vector2 Flat = default, float Shade = 1);

/// <summary>A triangle; seen from its front it runs clockwise.</summary>
/// <param name="Part">Part of the figure; each part can be painted differently.</param>
/// <param name="View">Triangles of one part and view lie side by side on the texture.</param>
/// <param name="Twin">Uses the texture of its mirror image.</param>
internal readonly record struct Face(int A, int B, int C, int Part = 0, int View = 0, bool Twin = false);

/// <summary>A surface, ready to be painted.</summary>
internal sealed class Form
{
    public List<Corner> Corners { get; } = [];

    public List<Face> Faces { get; } = [];

    /// <summary>Returns the part at a position; more precise than the parts of the triangles.</summary>
    public Func<Vector3, int>? PartAt { get; init; }
}
