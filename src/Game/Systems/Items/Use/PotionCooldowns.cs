namespace VQ.Game.Systems;

/// <summary>After a potion, those of its group cannot be drunk for a while.</summary>
public sealed class PotionCooldowns
{
    private readonly Dictionary<int, (double Start, double End)> byGroup = []; // unscaled seconds

    public bool Any => byGroup.Count > 0;

    public void Clear() => byGroup.Clear();

    public void Start(int itemIdx)
    {
        if (ItemDb.PotionDelay(itemIdx) is [var group, > 0 and var ms]) byGroup[group] = (Clock.Unscaled, Clock.Unscaled + ms / 1000.0);
    }

    /// <summary>What remains of an item's cooldown, from 1 to 0.</summary>
    public float Fraction(int itemIdx) => ItemDb.PotionDelay(itemIdx) is [var group, _] && byGroup.TryGetValue(group, out var cooldown)
        ? (float)Math.Clamp((cooldown.End - Clock.Unscaled) / (cooldown.End - cooldown.Start), 0, 1)
        : 0;

    public float SecondsLeft(int itemIdx) => ItemDb.PotionDelay(itemIdx) is [var group, _] && byGroup.TryGetValue(group, out var cooldown)
        ? (float)Math.Max(0, cooldown.End - Clock.Unscaled)
        : 0;

    public void DropEnded()
    {
        foreach (var (group, cooldown) in byGroup)
            if (Clock.Unscaled >= cooldown.End) byGroup.Remove(group);
    }
}
