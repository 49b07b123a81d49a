namespace VQ.Game.Hud;

/// <summary>One tab of the <see cref="HuntPage"/>. It remembers where the player was while the page is closed.</summary>
internal abstract class HuntTab(string title)
{
    public string Title => title;

    /// <summary>A list of choices takes the whole page.</summary>
    public bool Picking { get; protected set; }

    public abstract void Draw(HuntRows rows);

    /// <summary>Its button has been clicked.</summary>
    public virtual void Enter() => LeavePicker();

    public void LeavePicker() => Picking = false;
}
