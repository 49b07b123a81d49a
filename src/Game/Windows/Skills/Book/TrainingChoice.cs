namespace VQ.Game.Windows;

/// <summary>Where the player is in the training list. It outlasts the window, but not the hero.</summary>
internal sealed class TrainingChoice
{
    /// <summary>The names of the four groups.</summary>
    public static readonly string[] Groups = ["ต่อสู้", "วิชาตัวเบา", "สังคม", "อาชีพ"];

    public int Group { get; private set; }

    /// <summary>Only the kit's look has pages.</summary>
    public int Page { get; set; }

    /// <summary>The chosen ability; 0 for none.</summary>
    public int Id { get; set; }

    public void Reset() => ShowGroup(0);

    public void ShowGroup(int group)
    {
        Group = group;
        Page = 0;
        Id = 0;
    }

    public List<TrainingEntry> Listed(SkillWindowModel model) =>
        [.. TrainingEntry.All.Where(ability => ability.Group == Group && ability.Visible(model))];
}
