/*
 * Lays out the hero's sheet in the layer of the current build: a header, the worn gear around a
 * portrait, and a panel with gauges and one of three pages. Build does the whole layout once in
 * fixed sheet units and scales the result to the window. Texts start empty and are filled by
 * bindings registered on the context, so a new model changes texts and gauges without a new
 * layout. The chosen page and the help flag live in this object and outlast a build; Show changes
 * them and has the window build again.
 */
using VQ.Game.Hud;
using VQ.Game.Systems;
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>Shows the hero with the worn equipment, and the hero's stats on three pages.</summary>
internal sealed class CharacterSheet
{
    private const int WeaponPos = 81;

    // Where the model's list of figures has the gauges, the four attributes and the combat figures.
    private const int FirstGauge = 0, FirstAttribute = 3, FirstCombat = 7;

    /// <summary>
    /// Both arrays are read with the same row index, top to bottom, so they need equal lengths: row
    /// 2 puts position 86 on the left and 85 on the right.
    /// </summary>
    private static readonly int[] leftCells = [80, 82, 86, 89, 88, 83], rightCells = [87, 84, 85, 950, 951, 952];
    /// <summary>
    /// The attribute kind to report for each displayed row. The order differs from the rows: the
    /// second row's buttons send kind 2, the fourth row's send kind 1.
    /// </summary>
    private static readonly int[] statKinds = [0, 2, 3, 1];
    private static readonly Color[] gaugeColors = [Color.Bytes(173, 53, 54), Color.Bytes(58, 104, 174), Ui.Gold];
    /// <summary>
    /// Indexed by the Page enum, so both must keep the same order.
    /// </summary>
    private static readonly string[] pageNames = ["ค่าสถานะ", "พลังธาตุ", "ข้อมูล"];

    private ItemViewContext context = null!;
    private Page page;
    private bool criticalHelp;

    private enum Page { Stats, Elements, Info }

    public void Build(ItemViewContext on)
    {
        context = on;
        var backdrop = Ui.Img(context.Layer, "character backdrop", Color.Clear).Rt;
        Ui.FitMenuWindow(backdrop, context.Width, context.Height, context.Width, context.Height, 1.3f);
        // Narrow stacks the gear above the attributes, wide puts them side by side. A 1280 by 720
        // window has a ratio of 1.78 and gets the 1120 by 640 sheet.
        var narrow = context.Width / context.Height < 1.05f;
        var (w, h) = narrow ? (600, 1060) : (1120, 640);
        // The smaller ratio wins so that the sheet fits both ways: at 1280 by 720, 1.143 and 1.125
        // give 1.125, leaving 10 units at either side and none above.
        var s = Math.Min(context.Width / w, context.Height / h);
        var sheet = MallPanel(backdrop, "window equip", (context.Width - w * s) / 2, (context.Height - h * s) / 2, w, h);
        sheet.Scale = new Vector3(s);
        WindowMover.Window(sheet, "character", 56, backdrop);

        Header(sheet, narrow);
        var worn = narrow ? MallPanel(sheet, "worn equipment", 8, 60, 584, 425) : MallPanel(sheet, "worn equipment", 8, 60, 512, 570);
        Worn(worn);
        // Stacked, the attributes start 8 units under the gear, which itself starts at 60: 425 +
        // 68 = 493.
        var top = narrow ? worn.Height + 68 : 60;
        Attributes(MallPanel(sheet, "character attributes", narrow ? 8 : 528, top, 584, h - top - 8));
    }

    private void Header(RectNode sheet, bool narrow)
    {
        const TextAlign Left = TextAlign.MiddleLeft;
        MallLabel(sheet, Txt.BtnCharacter, 28, Ui.Gold, 12, 6, 128, 50);
        var hero = MallLabel(sheet, "", 23, Ui.TextMain, 145, narrow ? 2 : 6, 184, narrow ? 32 : 50, Left);
        LocalizedLabel.Preserve(hero);
        context.Bind(hero, static model => model.HeroLine);
        var rank = narrow
            ? MallLabel(sheet, "", 17, Ui.TextDim, 145, 32, 185, 22, Left)
            : MallLabel(sheet, "", 17, Ui.TextDim, 331, 6, 546, 50, Left);
        context.Bind(rank, static model => model.StageLine);
        Ui.SecondaryButton(sheet, "ปรับลุค", context.Report(e => e.OpenAppearanceSlots()), 17).At(sheet.Width - 239, 10, 90, 38);
        Ui.SecondaryButton(sheet, Txt.BtnBag, context.Window.ToggleInventory, 17).At(sheet.Width - 144, 10, 84, 38);
        Ui.WindowClose(sheet, context.Window.ToggleEquipment).At(sheet.Width - 54, 8, 44, 44);
    }

    private void Worn(RectNode panel)
    {
        var w = panel.Width;
        var h = panel.Height;
        var scenery = Picture(panel, "mountains", "UiSkin/CharacterSelect/bg");
        if (scenery.Picture is { } picture) scenery.Uv = AroundStage(picture, w / h);
        scenery.Color = new Color(0.85f, 0.88f, 0.94f, 0.85f);
        Ui.Stretch(scenery.Rt, 6, 6, 6, 6);

        // Six cells must fit in the column, at most 76 each. A panel 570 high would allow 87 and
        // gets 76; one 425 high gets about 62.8. The span is then the distance from the first
        // cell's top to the last one's.
        var cell = Math.Min(76, (h - 24) / 6 - 4);
        var span = h - cell - 16;
        // The figure keeps a 3:4 shape and stays between the two columns. In the 512 by 570 panel
        // the height would allow 358.5, but the columns leave 336, so the figure becomes 336 by
        // 448.
        var width = Math.Min(0.75f * span, w - 2 * cell - 24);
        var figure = Ui.Box(Ui.Node(panel, "equipped hero"), (w - width) / 2, (h - cell - width / 0.75f) / 2, width, width / 0.75f);
        HudHeroPortrait.AddTo(figure, fullBody: true);

        for (var row = 0; row < leftCells.Length; row++)
        {
            // Dividing the span by 5 spreads six rows evenly and ends the last one 8 units above
            // the panel's bottom.
            Cell(leftCells[row], 8, 8 + span * row / 5);
            Cell(rightCells[row], w - cell - 8, 8 + span * row / 5);
        }
        Cell(WeaponPos, (w - cell) / 2, h - cell - 6);

        void Cell(int pos, float x, float y) => context.Window.Cells.Make(panel, pos, x, y, cell, cell).DressAsWorn();
    }

    /// <summary>The part of the scenery around its moon and stage that has the panel's shape, so that both stay round.</summary>
    private static Rect AroundStage(Texture picture, float shape)
    {
        const float Stage = 0.6f, Height = 0.92f; // shares of the picture
        // The width is centred on the stage at 0.6, so it may reach 0.4 to either side before the
        // right edge leaves the picture; hence the cap of 0.8. A 16:9 picture in a 512 by 570
        // panel needs about 0.465 and stays below it.
        var width = Math.Min(Height * shape * picture.Height / picture.Width, 2 * (1 - Stage));
        return new Rect(Stage - width / 2, 0.04f, width, Height);
    }

    private void Attributes(RectNode panel)
    {
        const float Third = 568f / 3;
        // Gauge receives the index as a parameter, so its binding keeps its own copy. A lambda
        // written in this loop would capture the shared variable and later read 3.
        for (var i = 0; i < gaugeColors.Length; i++) Gauge(panel, i);
        foreach (var (i, name) in pageNames.Index())
            Ui.WindowTab(panel, name, (Page)i == page, 19, () => Show((Page)i, help: false)).At(8 + Third * i, 137, Third - 3, 45);

        var stats = page == Page.Stats;
        // The number of rows is settled here from the model at hand. Bindings refill these rows
        // but add none, so a longer list shows only after another build.
        var rows = stats ? statKinds.Length : Rows(context.Window.Model, page).Count;
        // Rows share what is left under the tabs, less 125 for points and combat boxes on the
        // stats page. With a panel 572 high, 4 attributes would get 64 and are held to 52, while
        // 12 rows of another page get about 30.8. The divisor stays at 1 for an empty list.
        var height = Math.Min(52, (panel.Height - 190 - (stats ? 125 : 12)) / Math.Max(1, rows));
        var size = (int)Math.Min(20, height * 0.8f);
        var valueWidth = stats ? 166 : 260; // the point buttons follow
        for (var i = 0; i < rows; i++)
        {
            var y = 189 + height * i;
            if (i % 2 == 1) Ui.Box(Ui.Img(panel, "stripe", Color.White.WithAlpha(0.035f)).Rt, 8, y, 568, height);
            var name = Line(panel, "", size, Ui.TextMain, 22, y, 274, height);
            var value = Line(panel, "", size + 1, Ui.Gold, 298, y, valueWidth, height, TextAlign.MiddleRight);
            Row(page, stats ? FirstAttribute + i : i, name, value);
            if (stats) PointButtons(panel, statKinds[i], y + 3, height - 6);
        }
        if (!stats) return;

        var points = MallLabel(panel, "", 21, Ui.Good, 12, 190 + rows * height, 560, 38);
        context.Bind(points, static model => "แต้มคงเหลือ  " + model.StatPoints);
        for (var i = 0; i < 3; i++)
        {
            var box = MallPanel(panel, $"combat stat {i}", 8 + Third * i, panel.Height - 82, Third - 3, 74);
            var name = MallLabel(box, "", 15, Ui.TextDim, 4, 3, Third - 11, 31);
            Row(Page.Stats, FirstCombat + i, name, MallLabel(box, "", 22, Ui.TextMain, 4, 34, Third - 11, 34));
            // The third combat box toggles the help line. Only the stats page reaches this code,
            // so the page passed on is unchanged.
            if (i == 2) box.Add<Button>().Clicked += () => Show(page, !criticalHelp);
        }
        if (criticalHelp) MallLabel(panel, "คริติคอล / เด็ดขาด", 16, Ui.Gold, 388, panel.Height - 108, 188, 24);
    }

    private void Gauge(RectNode panel, int i)
    {
        var y = 14 + 40 * i;
        var gauge = Ui.Box(Ui.Img(panel, $"gauge {i}", Color.Bytes(44, 49, 60), roundedSprite: true, raycast: true).Rt, 90, y, 476, 26);
        var fill = Ui.Stretch(Ui.Img(gauge, "fill", gaugeColors[i], roundedSprite: true).Rt);
        // The fill is stretched over the gauge and its right anchor is the fraction, clamped so
        // that it can't leave the frame. The model has to supply a fraction for each gauge.
        context.Bind(model => fill.AnchorMax = new Vector2(Math.Clamp(model.ResourceFractions[i], 0, 1), 1));
        var value = Ui.Outline(Line(gauge, "", 18, Color.White, 0, 0, 476, 26, TextAlign.MiddleCenter), 1);
        Row(Page.Stats, FirstGauge + i, Line(panel, "", 18, Ui.TextMain, 10, y, 74, 26, TextAlign.MiddleCenter), value);
    }

    private void PointButtons(RectNode panel, int kind, float y, float height)
    {
        var plus = Ui.PrimaryButton(panel, "+", context.Report(e => e.OnStatPoint(kind)), 23).At(522, y, 47, height).Rt;
        var minus = Ui.PrimaryButton(panel, "-", context.Report(e => e.OnStatMinus(kind)), 23).At(472, y, 47, height).Rt;
        plus.Name = $"add attribute {kind}";
        minus.Name = $"minus attribute {kind}";
        // The two buttons depend on separate counts, so either can be hidden while the other
        // shows.
        context.Bind(model =>
        {
            plus.Active = model.StatPoints > 0;
            minus.Active = model.StatMinusPoints > 0;
        });
    }

    /// <summary>
    /// Looks the row up by index in each new model instead of keeping the row found at build time.
    /// </summary>
    private void Row(Page source, int index, Label name, Label value) => context.Bind(model =>
    {
        // An index past the end yields a default tuple with null strings, which the fallbacks
        // below turn into empty labels.
        var row = Rows(model, source).ElementAtOrDefault(index);
        name.Text = row.Name ?? "";
        // Decided again for each model, since the row at this index may have another name by then.
        LocalizedLabel.Preserve(value, row.Name is HeroSheet.GuildRow or HeroSheet.NicknameRow);
        value.Text = row.Value ?? "";
    });

    private void Show(Page wanted, bool help)
    {
        // Both fields must be set before the build, which reads them to choose the rows and the
        // help line.
        page = wanted;
        criticalHelp = help;
        context.Window.Build();
    }

    private static List<(string Name, string Value)> Rows(ItemWindowModel model, Page source) => source switch
    {
        Page.Elements => model.Elements,
        Page.Info => model.CharacterInfo,
        _ => model.Stats,
    };
}
