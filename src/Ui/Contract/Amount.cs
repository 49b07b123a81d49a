/*
 * Pairs a value with its maximum; Share is 0 without a positive maximum.
 */
namespace VQ.UiKit;

/// <summary>What a gauge shows.</summary>
public readonly record struct Amount(long Value, long Max)
{
    public float Share => Max >= 1 ? (float)((double)Value / Max) : 0;

    public override string ToString() => $"{Value} / {Max}";
}
