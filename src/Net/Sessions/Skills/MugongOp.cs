namespace VQ.Net;

/// <summary>What was asked of a learned art, and refused.</summary>
public enum MugongOp
{
    None = 0,
    Move = 1,
    Remove = 2,
}
