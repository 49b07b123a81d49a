namespace VQ.Net;

/// <summary>What was asked of the quick bar, and refused.</summary>
public enum QuickOp
{
    None = 0,
    Add = 1,
    Remove = 2,
    Move = 3,
    Set = 4,
}
