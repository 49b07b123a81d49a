using System.Text.Json.Serialization;

namespace VQ.UiKit;

/// <summary>One thing that the automatic hunt does again and again: a skill, a potion, or healing.</summary>
public sealed class HuntRule
{
    public bool enabled;

    /// <summary>An attack takes its skill from the quick slot.</summary>
    public bool useQuick;
    public int skill;

    /// <summary>Of the quick bar, 0 to 39.</summary>
    public int slot;

    /// <summary>Between two uses; at least one.</summary>
    public int seconds = 2;

    /// <summary>Potions and healing are used at or below this share of the maximum.</summary>
    public int percent = 50;

    /// <summary>Not before this unscaled time.</summary>
    [JsonIgnore]
    public double due;

    [JsonIgnore]
    public bool IsDue => enabled && Clock.Unscaled >= due;

    public void Used() => due = Clock.Unscaled + Math.Max(1, seconds);
}
