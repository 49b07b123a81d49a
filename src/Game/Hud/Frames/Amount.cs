/*
 * Pairs a value with its maximum and gives their ratio, or 0 for a maximum below 1.
 */
namespace VQ.Game.Hud;

/// <summary>What a gauge shows.</summary>
internal readonly record struct Amount(long Value, long Max)
{
    public float Share => Max >= 1 ? (float)((double)Value / Max) : 0;

    public override string ToString() => $"{Value} / {Max}";
}
