/*
 * Shows the automatic hunt's settings and lets the player change them, start or stop the hunt and
 * test skills. Build makes the whole dialog anew from the current settings: it binds the controls,
 * picks the wide sheet or the handheld's columns, and then draws controls, texts, skill cells,
 * trash and the picker. Clicks that edit settings are wrapped by Change, which edits, saves and
 * then redraws in that order; View leaves out the saving. Column, scroll position, picker and
 * remembered stepper values live in helper objects that survive the rebuilds.
 */
using VQ.Game.Systems;
using VQ.Game.Windows;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Draws those controls of the document that have a function. Every change is saved at once, and the dialog is rebuilt.</summary>
internal sealed class BotDialog(LegacyKit kit) : LegacyWindow(kit)
{
    public const string Name = "Bot";

    private const string FrameName = "BOT_DIALOG", TestButton = "OTI_BTN_AUTOHUNT_TIMER_TEST_0";
    private const string StartButton = "OTI_PB_AUTOHUNT_ON";

    private readonly BotBindings bindings = new();
    private readonly BotPicker picker = new();
    private readonly BotPhoneFrame phone = new();
    /// <summary>
    /// Both this and the icon version record what the last Build drew, so that FollowHunt can tell
    /// when it is out of date.
    /// </summary>
    private bool wasHunting, startInView;
    private int iconVersion;

    protected override bool FocusesFieldOnOpen => false;

    protected override string Document => Name;

    private static AutoHunt Hunt => GameSystems.I!.AutoHunt;

    private static HuntSettings Settings => Hunt.Hunt;

    /// <summary>The start button follows a hunt that was started or stopped elsewhere, and the cells their pictures.</summary>
    public void FollowHunt()
    {
        // Build stores both values again, so one change leads to one redraw and not to one on each
        // call.
        if (Hunt.Hunting != wasHunting || ItemIcons.Version != iconVersion) Redraw();
    }

    /// <summary>Opens the dialog. During a hunt, a handheld shows the column with the stop button first.</summary>
    public void Begin()
    {
        // Read once by the next Build, which then scrolls to the start button.
        startInView = Ui.HandheldLayout && Hunt.Hunting;
        if (startInView) phone.TurnTo(BotPhoneFrame.HuntColumn);
        Show();
    }

    public void TurnTo(int column)
    {
        // Turning also resets the scroll position. The picker closes because it was opened at a
        // place on the column being left.
        phone.TurnTo(column);
        picker.Close();
        Redraw();
    }

    /// <summary>What a click does that changes the settings.</summary>
    public Action Change(Action edit) => edit + (() => Hunt.SaveHunt()) + Redraw;

    /// <summary>What a click does that only changes what is shown.</summary>
    public Action View(Action change) => change + Redraw;

    protected override void OnHidden() => picker.Close();

    protected override RectNode Build(LegacyLayout layout)
    {
        wasHunting = Hunt.Hunting;
        iconVersion = ItemIcons.Version;
        // Must come before the controls are drawn, since Control leaves out every check box and
        // stepper that has no binding.
        bindings.Bind(Hunt, static text => GameMessages.Line(text));
        // Both ways give a sheet in the document's coordinates, so the drawing below needn't know
        // which one it is on.
        var sheet = Ui.HandheldLayout ? phone.Build(Kit.Root, layout, FrameName, TurnTo, Hide) : WholeSheet(layout);
        var win = sheet.Win;
        var controls = new BotControls(layout);
        foreach (var node in controls.Placed) Control(layout, win, node);
        controls.DrawTexts(win);
        Bounty(layout, win);
        SkillCells(layout, win, controls.Cells);
        Trash(layout, win);
        StopOnDeaths(layout, win);
        BotWidgets.Plain(layout, win, 166, 470, 78, "ค่าเริ่มต้น", View(() => picker.AskToReset(new(166, 300))));
        if (picker.Draw(this, sheet, Hunt) is { } opened && Ui.HandheldLayout) phone.Reveal(opened);
        // Comes after the picker's own scrolling, so the start button has the last word.
        if (startInView) phone.Reveal(layout.Point(layout.Find(StartButton)).Y);
        // Cleared at once; otherwise each later change would scroll the player back to the button.
        startInView = false;
        return sheet.Frame;
    }

    private BotSheet WholeSheet(LegacyLayout layout)
    {
        var frame = Kit.Frame(layout, FrameName, Hide);
        return new BotSheet(frame, frame, 0, BotSheet.Width);
    }

    private void Control(LegacyLayout layout, RectNode win, int node)
    {
        var id = layout.Get(node, "ID") ?? "";
        switch (layout.Kind(node))
        {
            case "STATIC":
                layout.Basic(win, node);
                break;
            // The setting is read again at the click, so the box flips its value of that moment
            // and not the one that was drawn.
            case "CHECKBOX" when bindings.Checks.TryGetValue(id, out var check):
                CheckBox(layout, win, node, check.Get(), Change(() => check.Set(!check.Get())));
                break;
            case "SPIN" when bindings.Spins.TryGetValue(id, out var spin):
                BotStepper.Draw(layout, win, node, spin.Get, value => Change(() => spin.Set(value))());
                break;
            case "BTN" or "PUSHUPBTN" when ClickOf(id) is { } click && layout.Button(win, node, click) is { } button:
                Dress(button, id);
                break;
        }
    }

    /// <summary>
    /// Null means that the button has no function and isn't drawn. That holds for BOT_CLOSE on a
    /// handheld, where the phone frame has its own. The last digit of a test button's id picks the
    /// skill: an id ending in 03 tests index '3' - '1' = 2. Starting the hunt uses View, as it
    /// edits no setting.
    /// </summary>
    private Action? ClickOf(string id) => id switch
    {
        "BOT_CLOSE" when !Ui.HandheldLayout => Hide,
        "BOT_BTN_SAVE" => Save,
        StartButton => View(() => GameMessages.Line(Hunt.ToggleHunt())),
        "OTI_PB_AUTOHUNT_REVIVE_PRESENT" => Change(() => Settings.town = false),
        "OTI_PB_AUTOHUNT_REVIVE_LOGIN" => Change(() => Settings.town = true),
        "OTI_BTN_AUTOHUNT_GET_CURPOS" => Change(Hunt.MarkHuntPoint),
        _ when id.StartsWith(TestButton, StringComparison.Ordinal) => () => GameMessages.Line(Hunt.TestHuntSkill(id[^1] - '1')),
        _ => null,
    };

    private static void Dress(LegacyButton button, string id)
    {
        var stops = id == StartButton && Hunt.Hunting;
        if (stops) button.Label?.Text = "หยุดล่าอัตโนมัติ";
        // Of the two revival buttons, the one that matches the town setting is shown pressed, so
        // they work as a pair of radio buttons. The start button is pressed while a hunt runs.
        button.Pushed = stops || id == (Settings.town ? "OTI_PB_AUTOHUNT_REVIVE_LOGIN" : "OTI_PB_AUTOHUNT_REVIVE_PRESENT");
    }

    private static void Save() => GameMessages.Line(Hunt.SaveHuntNow() ? "บันทึกการตั้งค่าบอทแล้ว" : Txt.SettingsNotKept);

    private static void Bounty(LegacyLayout layout, RectNode win)
    {
        if (Edit(layout, win, "OTI_EDIT_BOUNTY", $"{Settings.bountyPrice}", 7, content: TextContent.Integer) is not { } price) return;
        var hunt = Hunt;
        // SetBounty returns the text to show, which replaces what was typed.
        price.Ended += typed => price.Text = hunt.SetBounty(typed);
    }

    private void SkillCells(LegacyLayout layout, RectNode win, List<int> cells)
    {
        // The order must match that of the document's cells: attacks, healing, buffs. A cell finds
        // its rule by position alone, so another order would open the picker for the wrong skill.
        HuntRule[] rules = [.. Settings.attacks, Settings.heal, .. Settings.buffs];
        // Rules beyond the last cell are left out, which keeps cells[i] in range.
        foreach (var (i, rule) in rules.Take(cells.Count).Index())
        {
            var cell = layout.Point(cells[i]);
            BotWidgets.SkillIcon(win, Hunt.HuntRuleSkill(rule), cell.X + 2, cell.Y + 2);
            var open = View(() => picker.OpenFor(rule, new(cell.X, cell.Y + cell.Height + 2)));
            HitArea(win, $"skill cell {i}", cell.X, cell.Y, cell.Width, cell.Height).OnClick = _ => open();
        }
    }

    private void Trash(LegacyLayout layout, RectNode win)
    {
        // A copy, so that a clicked row still names the item drawn there, whatever has happened to
        // the settings' list since.
        var items = Settings.trash.ToArray();
        Kit.ListBox(layout, win, "BOT_LIST_TRASH", Array.ConvertAll(items, ItemDb.Name), Redraw,
            pick: row => Change(() => Keep(items[row]))(), textRectLines: true);
        var list = layout.Point(layout.Find("BOT_LIST_TRASH"));
        if (items.Length == 0) BotWidgets.Link(win, "ยังไม่ได้เลือกไอเทม", list.X + 6, list.Y + 5, list.Width - 24, Ui.TextDim);
        BotWidgets.Plain(layout, win, 98, 32, 50, "เพิ่ม", View(() => picker.OpenForTrash(new(152, 30))));
    }

    private static void Keep(int item)
    {
        Settings.trash.Remove(item);
        // Removing the last item also turns the clearing off.
        Settings.clearTrash = Settings.trash.Count > 0;
    }

    // The document has no control for it.
    private void StopOnDeaths(LegacyLayout layout, RectNode win)
    {
        // Borrows the box and check pictures of another check box, and draws nothing if the
        // document lacks that one.
        var like = layout.Find("BOT_CB_SK1");
        if (like < 0) return;
        layout.Picture(win, layout.Get(like, "CHECKBOXIMAGE"), 12, 440, "check box");
        // The check is a second picture over the box, and a separate hit area takes the click,
        // because there is no document node for CheckBox to use.
        if (Settings.stopOnDeaths) layout.Picture(win, layout.Get(like, "CHECKIMAGE"), 12, 440, "check");
        BotWidgets.Fit(LegacyLayout.Label(win, "ตาย 2 ครั้งใน 5 นาที = หยุด", 32, 440, 124, 18, Color.White));
        var flip = Change(() => Settings.stopOnDeaths = !Settings.stopOnDeaths);
        HitArea(win, "BOT_CB_DEATH2", 12, 440, 16, 16).OnClick = _ => flip();
    }
}
