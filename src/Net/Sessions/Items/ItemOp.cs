namespace VQ.Net;

/// <summary>The operations on the bag of which only one is under way at a time.</summary>
public enum ItemOp
{
    None = 0,
    Move = 1,
    Combine = 2,
    Divide = 3,
    Discard = 4,
    Buy = 5,
    Sell = 6,
}
