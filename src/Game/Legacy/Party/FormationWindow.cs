/*
 * Shows a board on which a party or guild formation is chosen and filled, then started.
 * ShowUnasked makes a fresh FormationPlan, and Build draws the board, the formation, the slots
 * and, while pickSlot is not 0, the member picker on top. Build must set scale and corner before
 * it draws anything, because OnRoot uses them to turn board coordinates into root coordinates.
 * Clicks change the plan or pickSlot and then redraw, so the drawing follows these two. Use checks
 * the plan again before it passes the plan's start to GameSystems.
 */
using VQ.Game.Systems;

namespace VQ.Game.Legacy;

public enum FormationMode { Party = 1, Guild = 2 }

/// <summary>The board on which the master of a party or guild picks a formation, places the members and starts it.</summary>
internal sealed class FormationWindow(LegacyKit kit) : LegacyWindow(kit)
{
    private const float ScreenShare = 0.72f, TallScreenShare = 1;
    private const int PictureSide = 128, PicturesInRow = 8, MostCandidates = 32;
    public const string Name = "Kaikon";

    /// <summary>
    /// Looked up by a bonus's position in Formation.Bonuses, so the order here must match that
    /// list, and a positive bonus past the last name would throw.
    /// </summary>
    private static readonly string[] bonusNames = ["EXP", "เงิน", "ดรอป", "HP", "ปราณ", "ฟื้นฟู", "โจมตี", "ป้องกัน", "คริ", "ว่องไว", "เกราะ"];

    /// <summary>
    /// Null until ShowUnasked has run. Toggle and Pick therefore look at Open before they touch it.
    /// </summary>
    private FormationPlan plan = null!;
    private int pickSlot; // the slot that the member picker fills; 0 while it is closed
    private float scale;
    private Vector2 corner;

    protected override string Document => Name;

    public void Toggle(FormationMode mode)
    {
        if (Open) Hide();
        else if (LegacyKit.Game?.World?.Hero != null) ShowUnasked(mode);
        // The plan exists only after ShowUnasked, so its objection is read once the window is
        // open. If there is one, the window closes again and the reason goes to the chat.
        if (!Open || plan.Objection is not { } objection) return;
        Hide();
        GameMessages.Line(objection);
    }

    /// <summary>Opens the board without checking whether the hero is a master. For tests.</summary>
    public void ShowUnasked(FormationMode mode)
    {
        if (LegacyKit.Game is not { } game) return;
        plan = new(game, mode == FormationMode.Guild ? FormationBoard.Guild : FormationBoard.Party);
        pickSlot = 0;
        Show();
    }

    public void Pick(int slot)
    {
        // Slot 0 is never filled by the picker. With 5 slots, 1 to 4 open it, while 0, -1 or 5
        // close it.
        pickSlot = Open && slot > 0 && slot < plan.Slots.Count ? slot : 0;
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var room = new Vector2(Kit.Root.Width, Kit.Root.Height);
        var share = Kit.Root.Portrait ? TallScreenShare : ScreenShare;
        // The smaller ratio keeps the whole board inside the root. An 800 by 600 board in a 1600
        // by 900 room gets 0.72 * min(2, 1.5) = 1.08.
        scale = share * Math.Min(room.X / FormationBoard.Whole.Width, room.Y / FormationBoard.Whole.Height);
        corner = Vector2.Round((room - FormationBoard.Whole.Size * scale) / 2, MidpointRounding.ToNegativeInfinity);
        var win = Ui.Stretch(Ui.Node(Kit.Root.Rt, "kaikon"));
        LegacyKit.AutoClose(layout, win, "kaikon", Hide);

        var board = plan.Board;
        Picture(layout, win, board.Sprite, FormationBoard.Whole, "board");
        Area(win, "board", FormationBoard.Solid, null);
        DrawFormation(layout, win, plan.Formation);
        for (var slot = 0; slot < plan.Slots.Count; slot++) DrawSlot(layout, win, slot);
        var use = OnRoot(board.Use);
        // Only darkens the button. Its hit area is still added below, so that a click reaches Use
        // and gets the reason.
        if (!plan.Enough) BarArt.Strip(win, use.X, use.Y, use.Width, use.Height, Color.Bytes(20, 30, 25, 150));
        Area(win, "prev", board.Previous, () => plan.Step(-1));
        Area(win, "next", board.Next, () => plan.Step(1));
        Area(win, "close", board.Close, Hide);
        Area(win, "reset", board.Reset, plan.AutoFill);
        Area(win, "use", board.Use, Use);
        if (pickSlot != 0) DrawPicker(win, room);
        return win;
    }

    private void DrawFormation(LegacyLayout layout, RectNode win, Formation formation)
    {
        var board = plan.Board;
        // The pictures lie in a grid of 8 to a row. The formation 10 after FirstForm is in row 1,
        // column 2, so its picture starts at x 256, y 128.
        var (row, column) = Math.DivRem(formation.Number - Formation.FirstForm, PicturesInRow);
        int x = column * PictureSide, y = row * PictureSide;
        Picture(layout, win, $"( 374 {x} {y} {x + PictureSide} {y + PictureSide} )", board.Picture, "formation");
        AddLabel(win, formation.Name, board.Name, 0xFFE0A0);
        // OnRoot multiplies by scale, so dividing by it here keeps this line about 20 units high
        // on the root at any board size.
        AddLabel(win, $"เงื่อนไข: {board.Least} คนขึ้นไป", board.Name with { Y = board.ConditionY, Height = 20 / scale }, 0xE0D0A0);
        // Index comes before Where, so that each bonus keeps its own position for the name and for
        // the choice between percent and plain points.
        var bonuses = formation.Bonuses.Index()
            .Where(bonus => bonus.Item > 0)
            .Select(bonus => $"{bonusNames[bonus.Index]} +{bonus.Item}{(bonus.Index <= (int)FormationBonus.Mana ? "%" : "")}");
        // With 3 bonuses in a line, 7 bonuses make lines of 3, 3 and 1, the last of them two label
        // heights below the first.
        foreach (var (i, line) in bonuses.Chunk(board.BonusesInLine).Index())
            AddLabel(win, string.Join("   ", line), board.Bonuses with { Y = board.Bonuses.Y + i * board.Bonuses.Height }, 0x99FFCC);
    }

    private void DrawSlot(LegacyLayout layout, RectNode win, int slot)
    {
        var id = plan.Slots[slot];
        var square = plan.Board.Slots[slot];
        if (id != 0)
        {
            Picture(layout, win, plan.IsWoman(id) ? "( 375 256 0 512 256 )" : "( 375 0 0 256 256 )", square, $"member {slot}");
            var below = new Rect(square.X - 20, square.Y + square.Height + 4, square.Width + 40, 36);
            LocalizedLabel.Preserve(AddLabel(win, plan.MemberName(id), below, 0xF0ECE0, LegacyAlign.Centre));
        }
        // Slot 0 gets no hit area, so its member can't be taken out here. Elsewhere a click
        // empties a filled slot or opens the picker for an empty one.
        if (slot > 0) Area(win, $"slot {slot}", square, id != 0 ? () => plan.Place(slot, 0) : () => Pick(slot));
    }

    private void DrawPicker(RectNode win, Vector2 room)
    {
        const float width = 220, pitch = 24;
        var candidates = plan.Members().Where(member => !plan.Slots.Contains(member.Id)).Take(MostCandidates).ToArray();
        // At least one row is reserved, for the notice that nobody is left: 3 candidates give 3 *
        // 24 + 40 = 112, none gives 64.
        var height = Math.Max(candidates.Length, 1) * pitch + 40;
        float x = MathF.Floor((room.X - width) / 2), y = MathF.Floor((room.Y - height) / 2);
        LegacyKit.HitArea(win, "pick outside", 0, 0, room.X, room.Y).OnClick = _ => Pick(0);
        BarArt.WindowBg(win, x, y, width, height);
        // Lies over the outside area without an action, so that a click between the rows doesn't
        // close the picker.
        LegacyKit.HitArea(win, "pick panel", x, y, width, height);
        BarArt.AddLabel(win, "เลือกสมาชิก", x + 12, y + 6, 198, 19, BarArt.Rgb(0xFFDD99));
        if (candidates.Length == 0) BarArt.AddLabel(win, "ไม่มีสมาชิกให้เลือก", x + 14, y + 36, 198, 20, BarArt.Rgb(0xFF9999));
        foreach (var (i, (id, name)) in candidates.Index())
        {
            var row = Ui.Box(Ui.Node(win, $"pick row {i}"), x + 6, y + 32 + pitch * i, 208, 21);
            BarArt.BtnBox(row, 0, 0, 208, 21, Color.Bytes(50, 62, 92, 225));
            var lit = Ui.Stretch(Ui.Node(row, "hover"));
            BarArt.BtnBox(lit, 0, 0, 208, 21, Color.Bytes(70, 95, 150, 240));
            lit.Active = false;
            LocalizedLabel.Preserve(BarArt.AddLabel(row, name != "" ? name : "?", 8, 3, 198, 19, BarArt.Rgb(0xCEE0FF)));
            var area = LegacyKit.HitArea(row, "pick", 0, 0, 208, 21);
            area.Hover = over => lit.Active = over;
            area.OnClick = _ =>
            {
                // Must come before Pick(0), which resets pickSlot. The other way round, the member
                // would go to slot 0.
                plan.Place(pickSlot, id);
                Pick(0);
            };
        }
    }

    private void Use()
    {
        if (GameSystems.I is not { } hub) return;
        // The plan's own objection goes before the headcount, and either one leaves the window
        // open.
        if ((plan.Objection ?? (plan.Enough ? null : "จำนวนคนไม่พอ ไม่สามารถใช้บัฟได้")) is { } refusal)
        {
            GameMessages.Box(refusal);
            return;
        }
        hub.Start(plan.Start(hub));
        Hide();
    }

    /// <summary>
    /// Position and size are each rounded down to whole units. With scale 0.5 and corner (10, 20),
    /// the box (5, 7, 11, 9) becomes (12, 23, 5, 4).
    /// </summary>
    private Rect OnRoot(Rect box) => new(
        corner.X + MathF.Floor(scale * box.X), corner.Y + MathF.Floor(scale * box.Y),
        MathF.Floor(scale * box.Width), MathF.Floor(scale * box.Height));

    private void Picture(LegacyLayout layout, Node win, string sprite, Rect box, string name)
    {
        var at = OnRoot(box);
        if (layout.Picture(win, sprite, 0, 0, name) is { } picture) Ui.Box(picture.Rt, at.X, at.Y, at.Width, at.Height);
    }

    private LocalizedLabel AddLabel(Node win, string? text, Rect box, int color, LegacyAlign align = LegacyAlign.Left)
    {
        var at = OnRoot(box);
        var label = BarArt.AddLabel(win, text, at.X, at.Y, at.Width, at.Height, BarArt.Rgb(color), align);
        FitText.On(label, LegacyLayout.TextSize, 7);
        return label;
    }

    private void Area(Node win, string name, Rect box, Action? click)
    {
        var at = OnRoot(box);
        var area = LegacyKit.HitArea(win, name, at.X, at.Y, at.Width, at.Height);
        // The joined delegate runs click first and Redraw second, so handlers passed in needn't
        // redraw. A null click leaves the area without a handler.
        if (click != null) area.OnClick = _ => (click + Redraw)();
    }
}
