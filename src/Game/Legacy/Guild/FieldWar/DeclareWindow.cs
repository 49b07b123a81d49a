/*
 * Lets the player name a guild and declare war on it, with or without a stake of money. The typed
 * name and stake live in fields, because each redraw builds the edit boxes again from them. Begin
 * empties both and opens the window, UseStake switches the stake, and Declare hands the fields to
 * the field war session.
 */
using VQ.Game.Systems;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Declares a field war on a guild, with a stake or without.</summary>
internal sealed class DeclareWindow(LegacyKit kit) : GuildWindow(kit, Name)
{
    public const string Name = "GFWarDeclare";

    private const string Lock = "( 0 624 426 664 466 )";
    private const int StakeDigits = 10;

    private static readonly Color dimmed = new(0.04f, 0.06f, 0.14f, 0.6f);

    private string enemy = "", stake = "";
    private bool staked;

    public void Begin()
    {
        enemy = "";
        UseStake(false);
        Show();
    }

    public void UseStake(bool on)
    {
        staked = on;
        // Switching either way drops the amount typed before: on begins at "0", off leaves the
        // text empty.
        stake = on ? "0" : "";
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win, skip: ["GFW_MONEY_STATIC"]);
        Area(layout, win, "GFW_DECLARE_MSG", ItemDb.Msg(801));
        Area(layout, win, "GFW_MONEY_MSG1", ItemDb.Msg(802));
        Area(layout, win, "GFW_MONEY_MSG2", ItemDb.Msg(803));
        Area(layout, win, "GFW_MONEY_MSG3", ItemDb.Msg(804));
        Value(layout, win, "GFW_MONEY_STATIC", ItemDb.Msg(805));
        Edit(layout, win, "GFW_DECLARE_EDITBOX", enemy, NameLength, text => enemy = text);
        // Right after UseStake(false) this box is rebuilt empty and read-only.
        var sum = Edit(layout, win, "GFW_MONEY_EDITBOX", stake, StakeDigits, KeepDigits, readOnly: !staked, content: TextContent.Integer);
        sum?.Label?.Align = TextAlign.MiddleRight;
        CheckBox(layout, win, layout.Control("GFW_MONEY_CHK"), staked, () => UseStake(!staked));
        // Without a stake a dark sheet lies over the amount and catches the pointer.
        if (!staked) Dim(layout.Picture(win, Lock, 65, 269, "lock", raycast: true, sx: 3.35f, sy: 0.5f));
        Btn(layout, win, "GFW_DECLARE_OKBTN", Declare);
        Btn(layout, win, "GFW_DECLARE_CANCELBTN", Hide);
        return win;
    }

    // Its picture is a padlock in a cell's corner, which would be a smear over a whole field.
    private static void Dim(RawImage? field)
    {
        if (field == null) return;
        field.Picture = null;
        field.Color = dimmed;
    }

    private void Declare()
    {
        // On a forbidden map nothing is sent; the player gets a line and the window stays open.
        if (Client.FieldWar.DeclareForbiddenMap) GameMessages.Line(Txt.NoWarDeclaredHere, keep: true);
        else Client.FieldWar.DeclareSyn(enemy, stake, staked);
    }

    /// <summary>
    /// Only the digits 0 to 9 are kept, so "1,500" is stored as "1500" and an empty field as "".
    /// </summary>
    private void KeepDigits(string typed) => stake = string.Concat(typed.Where(char.IsAsciiDigit));
}
