/*
 * Lays out the character creation and handles the choice of a weapon. Build fits the layout to the
 * window, points PreviewStage at the space for the character, and has AddWeapons and AddLooks fill
 * the two panels. Choices are stored in form and reported through Events, which may be null. The
 * frames in weapons only mirror form.Weapon and are made anew with each build.
 */
using static VQ.Game.Flow.FrontKit;

namespace VQ.Game.Flow;

/// <summary>A new character: weapons at the left, its looks and name at the right, and itself between them.</summary>
internal sealed partial class CreateScreen(FrontUiUxel front, CreateForm form) : FrontScreen(front, "create", FrontGround.Stage)
{
    private readonly List<CreateFrame> weapons = [];
    private string? checkedName;    // the name that the player last asked about

    public override void Submit() => Events?.OnCreateSubmit(form);

    public override void Back() => Events?.OnBack();

    protected override string Hint => Txt.NameShort;

    protected override void Build()
    {
        // All sizes below are units of the layout, which shrinks as a whole on small windows.
        var scale = Math.Min(1, Portrait ? H / 1080 : W / 1100);
        // Dividing by the scale makes up for the shrinking: a landscape window 880 wide has scale
        // 0.8 and w = 1100, so the layout still spans it.
        var (w, h) = (W / scale, H / scale);
        var layout = Ui.Box(Ui.Node(Page, "creation layout"), 0, 0, w, h);
        layout.Scale = new Vector3(scale);

        var left = Portrait ? w * 0.39f : Math.Min(w * 0.26f, 310);
        // In portrait, 48 is three margins of 16: at both edges and between the panels.
        var right = Portrait ? w - left - 48 : Math.Min(w * 0.32f, 390);
        var middle = Portrait ? w / 2 : (w + left - right) / 2;
        var rocker = Portrait ? h - 585 - 63 : h - 107;
        // The layout counts from the top but PreviewStage from the bottom, hence 1 minus. The feet
        // stand 7 units above the rocker.
        PreviewStage = new Vector3(middle / w, 1 - (rocker - 7) / h, Portrait ? Math.Min(h - 713, 560) / h : 0.52f);

        Ui.Box(LoginLayer(layout, "wordmark").Rt, 22, 20, 208, 26);
        SelectLabel(layout, Txt.CreateTitle, 36, Ivory, 22, 51, 280, 55);
        AddWeapons(Frame(layout, "starter weapons", 16, Portrait ? h - 585 : 125, left, 424, Ink).Rt);
        TurnRocker(layout, middle - 79, rocker, 158, 48);
        ArtButton(layout, Txt.Back, 16, h - 65, 160, 46, "plaque", 19, Back);
        AddLooks(Frame(layout, "appearance", w - right - 16, Portrait ? h - 585 : (h - 570) / 2, right, 570, Ink).Rt);
    }

    private void AddWeapons(RectNode panel)
    {
        WindowMover.Window(panel, "starter weapons", 48);
        SelectLabel(panel, Txt.Weapon, 23, Amber, 14, 6, panel.Width - 28, 42);
        // Build runs again when the window changes shape; old frames left here would shift the
        // indices that TakeWeapon relies on.
        weapons.Clear();
        var width = (panel.Width - 36) / 2;
        for (var i = 0; i < form.WeaponNames.Length; i++) AddWeapon(panel, i, width);
    }

    private void AddWeapon(RectNode panel, int index, float width)
    {
        var (row, column) = Math.DivRem(index, 2);
        var button = Ui.BareButton(panel, form.WeaponNames[index], Ivory, 18, () => TakeWeapon(index));
        Ui.Box(button.Rt, (width + 12) * column + 12, row * 121 + 54, width, 111);
        var frame = Frame(button.Rt, "weapon frame", 0, 0, width, 111, Ink);
        frame.Node.ToBack();
        frame.Select(index == form.Weapon, animate: false);
        weapons.Add(frame);

        var picture = Art(button.Rt, "weapon art", "UiSkin/CharacterCreate/weapons");
        // Buttons stand in two columns, but the picture sheet has three columns and two lines,
        // counted from the bottom. Weapon 4 sits in row 2, column 0, and its picture starts at u =
        // 1/3, v = 0.
        var (line, cell) = Math.DivRem(index, 3);
        picture.Uv = new Rect(cell / 3f, 0.5f - line * 0.5f, 1 / 3f, 0.5f);
        Ui.Box(picture.Rt, (width - 70) / 2, 5, 70, 70);
        Ui.Box(button.Text!.Rt, 4, 76, width - 8, 30);
        button.Text.BestFit = (13, 18);
    }

    private void TakeWeapon(int index)
    {
        // The old frame is cleared before form.Weapon is overwritten. As uint, a negative index
        // becomes huge, so one check covers both ends.
        if ((uint)form.Weapon < (uint)weapons.Count) weapons[form.Weapon].Select(false, animate: false);
        form.Weapon = index;
        weapons[index].Select(true, animate: true);
        Events?.OnCreateChanged(form);
    }
}
