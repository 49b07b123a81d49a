/*
 * Edits a working copy of the options on sheets, of which Build draws only the one chosen by Tab.
 * The controls find their option through OptionControls and write into values, while stored keeps
 * the state last loaded. The difference between the two is what the player has changed; Save and
 * MergeStoredOptions both rely on it. Most edits redraw the window, but a slider only stores its
 * number. Save leaves the window open.
 */
using VQ.Game.Systems;
using VQ.World;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The options on their sheets. It edits a copy: only OK reaches the settings, the game and the server.</summary>
internal sealed class OptionsDialog(LegacyKit kit) : LegacyWindow(kit)
{
    public const string Name = "21";

    private const int Saved = 2333;

    /// <summary>
    /// GammaValue holds a field of view here, despite its name. Flip compares with this default to
    /// tell whether the player has set one.
    /// </summary>
    private static readonly int untouchedFieldOfView = GameOptions.Defaults().GammaValue;

    /// <summary>
    /// These must stay separate objects; if they were one, no change would ever be found.
    /// </summary>
    private GameOptions.Values stored = new(), values = new();

    public int Tab { get; private set; }

    protected override string Document => Name;

    public void Toggle()
    {
        if (Open) Hide();
        else if (Show()) Read([]);
    }

    /// <summary>Another window has stored options: they show here as well, except for what the player has changed here.</summary>
    public void MergeStoredOptions()
    {
        // The changes are worked out against the old stored copy before Read replaces it. If the
        // player moved Sight here and the other window stored Bgm, the result has both.
        if (Open) Change(() => Read(GameOptions.Changes(stored, values)));
    }

    public void TurnTo(int tab) => Change(() => Tab = tab);

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "OPTIONDLG", Hide);
        Statics(layout, win);
        // Replaces only the copy, so Cancel still discards it.
        Btn(layout, win, "OTI_BTN_RESET", () => Change(() => values = GameOptions.Defaults()));
        Btn(layout, win, "OTI_BTN_OK", Save);
        Btn(layout, win, "OTI_BTN_CANCEL", Hide);
        // The index counts hidden buttons too, which keeps a button's number equal to that of its
        // sheet.
        foreach (var (tab, node) in layout.Children(0, "PUSHUPBTN").Index())
            if (layout.Point(node) is { Width: > 0, X: >= 0 }) layout.Button(win, node, () => TurnTo(tab))?.Pushed = tab == Tab;
        // A tab beyond the last sheet draws none instead of failing.
        foreach (var sheet in layout.Children(0, "DLG").Skip(Tab).Take(1)) Sheet(layout, win, sheet);
        return win;
    }

    private void Sheet(LegacyLayout layout, Node win, int sheet)
    {
        var name = layout.Get(sheet, "ID") ?? "sheet";
        var place = layout.Point(sheet);
        var box = Ui.Box(Ui.Node(win, name), place.X, place.Y, Math.Max(1, place.Width), Math.Max(1, place.Height));
        Statics(layout, box, sheet);
        foreach (var node in layout.Children(sheet)) Control(layout, box, node);

        var like = layout.Find("OTI_CB_HIDEPET");
        // The two extra boxes belong to this sheet alone and borrow their pictures from an
        // existing check box. Find gives a negative number when that is missing.
        if (name != "OTI_SHEET3" || like < 0) return;
        Extra(layout, box, like, new Vector2(148, 229), "ซ่อนผู้เล่นอื่น", v => ref v.HidePlayers);
        Extra(layout, box, like, new Vector2(148, 289), "โหมดประหยัด", v => ref v.Economy);
    }

    private void Control(LegacyLayout layout, Node sheet, int node)
    {
        var id = layout.Get(node, "ID") ?? "";
        var usable = id != "" && layout.Point(node).Width > 0;
        switch (layout.Kind(node))
        {
            case "CHECKBOX" when usable:
                var flag = OptionControls.Checks.GetValueOrDefault(id);
                // For an unknown id the flag is null: the box stays unchecked, and Flip ignores
                // the click.
                CheckBox(layout, sheet, node, flag != null && flag(values), () => Flip(flag));
                break;
            case "PUSHUPBTN" when usable:
                // Null marks a button that isn't about effects: its click keeps the mode, and it
                // is never shown pushed.
                int? mode = id switch { "OTI_PB_BASICEFFECT" => 0, "OTI_PB_ONEEFFECT" => 1, _ => null };
                var button = layout.Button(sheet, node, () => Change(() => values.EffectMode = mode ?? values.EffectMode));
                // A mode other than 0 counts as 1, so a stored 2 still shows OTI_PB_ONEEFFECT
                // pushed.
                button?.Pushed = mode == (values.EffectMode == 0 ? 0 : 1);
                break;
            case "GUAGEBAR":
                var amount = OptionControls.Gauges.GetValueOrDefault(id);
                LegacySlider.Add(layout, sheet, node, amount == null ? 0 : amount(values), value => Set(amount, value));
                break;
        }
    }

    /// <summary>A check box that the document lacks, in the look of one that it has.</summary>
    private void Extra(LegacyLayout layout, Node sheet, int like, Vector2 at, string label, OptionField<bool> flag)
    {
        const float side = 18, labelLeft = 24;
        layout.Picture(sheet, layout.Get(like, "CHECKBOXIMAGE"), at.X, at.Y, "check box");
        if (flag(values)) layout.Picture(sheet, layout.Get(like, "CHECKIMAGE"), at.X, at.Y, "check");
        LegacyLayout.Label(sheet, label, at.X + labelLeft, at.Y, 110, side, Color.White);
        HitArea(sheet, label, at.X, at.Y, side, side).OnClick = _ => Flip(flag);
    }

    private void Flip(OptionField<bool>? flag)
    {
        if (flag == null) return;
        // Taken before the flip, because the flag may be Gamma itself; only switching it on may
        // fill in the view.
        var hadOwnView = values.Gamma;
        flag(values) = !flag(values);
        // The player's own field of view begins with what they see now.
        if (!hadOwnView && values.Gamma && values.GammaValue == untouchedFieldOfView && WorldScene.I?.Map is { } map)
            values.GammaValue = (int)MathF.Round(GameOptions.Fov(map.Info.Fov));
        Redraw();
    }

    // No rebuild: it would end the drag.
    private void Set(OptionField<int>? amount, int value)
    {
        if (amount != null) amount(values) = value;
    }

    private void Change(Action change)
    {
        change();
        Redraw();
    }

    private void Read(Dictionary<string, int> changes)
    {
        // With no changes passed in, both copies start equal and earlier edits are gone.
        stored = GameOptions.Load();
        values = GameOptions.Load(changes);
    }

    private void Save()
    {
        var kept = GameOptions.Save(GameOptions.Changes(stored, values));
        // Since the window stays open, the next save must compare with what has just been stored.
        Read([]);
        GameOptions.Apply(values);
        GameOptions.Send(LegacyKit.Game, values);
        GameMessages.Line(kept ? ItemDb.Msg(Saved) : Txt.SettingsNotKept);
    }
}
