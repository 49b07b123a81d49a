using System.Text.Json.Serialization;
using VQ.Net;

namespace VQ.UiKit;

/// <summary>One thing that the automatic hunt does again and again: a skill, a potion, or healing.</summary>
public sealed class HuntRule
{
    public bool enabled;

    /// <summary>An attack takes its skill from the quick slot.</summary>
    public bool useQuick;
    public int skill;

    /// <summary>Slot of the quick bar, 0 to 39.</summary>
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

    /// <summary>The quick slot's page, from 1.</summary>
    [JsonIgnore]
    public int Page
    {
        get => slot / QuickPos.Cells + 1;
        set => slot = slot % QuickPos.Cells + (Math.Clamp(value, 1, QuickPos.Pages) - 1) * QuickPos.Cells;
    }

    /// <summary>The quick slot's key: 1 to 9, and 0 for the tenth.</summary>
    [JsonIgnore]
    public int Key
    {
        get => (slot + 1) % QuickPos.Cells;
        set => slot += (value + QuickPos.Cells - 1) % QuickPos.Cells - slot % QuickPos.Cells;
    }

    /// <summary>Gives it a skill and turns it on; 0 empties it.</summary>
    public void Choose(int chosen)
    {
        skill = chosen;
        enabled = chosen != 0;
        useQuick = false;
    }

    public void Used() => due = Clock.Unscaled + Math.Max(1, seconds);
}
