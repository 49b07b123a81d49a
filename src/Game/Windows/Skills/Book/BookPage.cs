namespace VQ.Game.Windows;

/// <summary>What the open window shows: skills or training, in one of the two looks. It is used until the window is rebuilt.</summary>
internal abstract class BookPage
{
    /// <summary>The part that lets the pointer through while something is dragged.</summary>
    public RectNode? DragCover { get; protected init; }

    /// <summary>A pane describes the skill, so it needs no tooltip.</summary>
    public virtual bool ShowsSkill => false;

    /// <summary>Fills it from the window's model.</summary>
    public abstract void Apply();

    /// <summary>The pointer has come to another cell.</summary>
    public virtual void ShowChosen() { }
}
