namespace VQ.SampleContent;

/// <summary>
/// A thing that may stand in many places. Two that are equal share one mesh: pieces are records, and all that tells
/// one from another stands in their members.
/// </summary>
internal interface IPiece
{
    /// <summary>Draws it around the origin, with the ground at height 0.</summary>
    void Draw(ObjectMeshBuilder s);
}
