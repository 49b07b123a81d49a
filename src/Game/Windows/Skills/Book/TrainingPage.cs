namespace VQ.Game.Windows;

/// <summary>What both looks of the training list do alike: they show one group, and one of its abilities can be chosen.</summary>
internal abstract class TrainingPage(SkillUiUxel window) : BookPage
{
    protected SkillUiUxel Owner => window;

    protected TrainingChoice Choice => window.Book.Training;

    /// <summary>A click chooses the ability; one that can be used can also be dragged and double-clicked.</summary>
    protected void Offer(RectNode node, TrainingEntry ability)
    {
        var button = node.Add<Button>();
        button.Tints = false;
        button.Clicked += () => Choose(ability.Id);
        if (ability.CanUse) SkillCell.On(node, window, SkillUiUxel.KindAbility, ability.Id);
    }

    protected void ShowGroup(int group)
    {
        Choice.ShowGroup(group);
        window.BuildBook();
    }

    // In place: a new node would not see the second click of a double click.
    private void Choose(int id)
    {
        Choice.Id = id;
        Apply();
    }
}
