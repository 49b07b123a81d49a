using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What a page was opened for.</summary>
/// <param name="Ability">The craft that the crafting page shows.</param>
/// <param name="AutomaticPet">The pets' page is only opened for the sheet of a summoned pet.</param>
/// <param name="Guest">The player to invite as soon as the new party exists.</param>
internal readonly record struct PageRequest(int Ability = 0, bool AutomaticPet = false, uint Guest = 0);

/// <summary>What a page returns when it is asked to draw its own sheet.</summary>
internal enum SheetAnswer { UseList, Drawn, CloseWindow }

/// <summary>
/// One page of the systems window. It is drawn from the sessions' data, and redrawn whenever its version changes; it keeps
/// in fields what must survive that. This base class shows an empty list.
/// </summary>
internal class SystemsPage(string title, MenuSymbol.Shape symbol)
{
    public virtual string Title => title;

    public MenuSymbol.Shape Symbol => symbol;

    /// <summary>The sum of the counters of all that it shows.</summary>
    public virtual int Version(GameClient game) => 0;

    /// <summary>Whether the subject of the page has ended. The window then closes without a call to <see cref="Leave"/>.</summary>
    public virtual bool Ended(GameClient? game) => false;

    /// <summary>Before it is first drawn.</summary>
    public virtual void Open(PageRequest request) { }

    /// <summary>Closes a list that lies on the page. Escape does so before it closes the window.</summary>
    /// <returns>False if none was open.</returns>
    public virtual bool CloseList() => false;

    /// <summary>The player closes the window or turns to another page.</summary>
    public virtual void Leave() { }

    /// <summary>May draw itself into the window's layer, in a <see cref="SystemSheet"/>, in place of the list.</summary>
    public virtual SheetAnswer DrawSheet(RectNode layer, GameClient? game) => SheetAnswer.UseList;

    /// <summary>Fills the list's panel, below its title.</summary>
    public virtual void Draw(SystemsWindow window, RectNode panel, GameClient game) => window.DrawList(rows => DrawRows(rows, game));

    protected virtual void DrawRows(SystemRows rows, GameClient game) { }
}
