/*
 * Takes a player's name and sends it to the server session together with the item that was used.
 * Ask stores the item and shows the window, Build ties the field and buttons to it, and Ok checks
 * the name before sending. Ask doesn't look at the map itself, so a caller has to use
 * RefuseIfForbiddenHere first.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Asks whom a chase item shall find.</summary>
internal sealed class ChaseDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const int NotOnThisMap = 1457, TooSoon = 909, OwnName = 911, GameMaster = 919;
    private const int LongestName = 16;
    private const double Pause = 30; // seconds

    private int item;
    private string name = "";
    /// <summary>
    /// Negative infinity lets the first request pass. Ask leaves this alone, so reopening the
    /// dialog doesn't shorten the pause.
    /// </summary>
    private double lastSent = double.NegativeInfinity;

    protected override string Document => "chase";

    /// <summary>Whether a chase is forbidden on this map. If so, tells the player.</summary>
    public static bool RefuseIfForbiddenHere()
    {
        var forbidden = GameTables.ChaseForbidden(LegacyKit.Game?.MapNum ?? 0);
        if (forbidden) Say(NotOnThisMap);
        return forbidden;
    }

    public void Ask(int usedItem)
    {
        item = usedItem;
        name = "";
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Hide);
        Statics(layout, win);
        // Node 0 is the window itself, so its controls start at 1.
        for (var node = 1; node < layout.Count; node++)
            if (layout.Kind(node) == "TEXTAREA") Area(layout, win, node, layout.Text((int)layout.Num(node, "TEXT", -1)));
        var field = Edit(layout, win, "CHASE_EDITBOX", name, LongestName, text => name = text);
        if (field != null) field.Submitted += _ => Ok();
        Btn(layout, win, "CHASE_OKBTN", Ok);
        Btn(layout, win, "CHASE_CANCELBTN", Hide);
        return win;
    }

    private void Ok()
    {
        var wanted = name.Trim();
        // Tested before the name, so even an empty one gets this message during the pause. After a
        // request at 100 s, the next can go at 130 s.
        if (Clock.Unscaled - lastSent < Pause) Say(TooSoon);
        else if (wanted == "") return;
        else if (wanted == LegacyKit.Game?.World?.HeroName) Say(OwnName);
        else if (ItemDb.GmWordInName(wanted)) Say(GameMaster);
        else
        {
            Items?.ChaseSyn(wanted, item);
            lastSent = Clock.Unscaled;
            Hide();
        }
    }
}
