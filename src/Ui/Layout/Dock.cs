namespace VQ.UiKit;

/// <summary>The shortcuts along the lower edge. Each window puts its own into the cell that is kept for it.</summary>
public static class Dock
{
    public const int Mall = 0, Character = 1, Skills = 2, Training = 3, Bag = 4, Menu = 5, Settings = 6;

    /// <summary>Only the desktop's own PC interface has these.</summary>
    public const int Pk = 7, TopUp = 8, Bot = 9;

    // In the PC's narrow cells only the shortest captions could be larger, and the row would look ragged.
    private const int TextSize = 15, PcTextSize = 10;
    private const float Height = 62, Margin = 6, MarkSize = 12;
    private const float SmallOutline = 0.55f; // a black one would fill letters of this size

    // By cell.
    private static readonly string[] icons = ["shop", "character", "skill", "training", "bag", "menu", "settings"];
    private static readonly int[] nativeColumns = [0, 2, 4, 5, 3, 7, 8, 6, 1, -1];
    private static readonly int[] pageColumns = [4, 0, 2, 3, 1, 5, 6];

    /// <summary>A point on a shortcut's corner. It shows that there is something to do there, such as points to spend.</summary>
    public static RectNode AddMark(RectNode button, Ui.Root root)
    {
        var rim = Ui.Img(button, "mark", Ui.Gold);
        rim.Sprite = Ui.Circle;
        rim.Rt.AnchorMin = rim.Rt.AnchorMax = Vector2.One;
        rim.Rt.Anchored = new(-MarkSize / 2, -MarkSize / 2);
        rim.Rt.SizeDelta = new(MarkSize);
        if (HudLayout.WindowsHud) HudLayout.KeepCircular(rim.Rt, root);
        var point = Ui.Img(rim.Rt, "point", Color.Bytes(168, 44, 44));
        point.Sprite = Ui.Circle;
        Ui.Stretch(point.Rt, 1.5f, 1.5f, 1.5f, 1.5f);
        rim.Rt.Active = false;
        return rim.Rt;
    }

    /// <summary>Colour of a shortcut's caption in the PC layout.</summary>
    public static Color CaptionColor(bool on) => on ? Ui.Gold : HudLayout.PlayerNameColor;

    internal static Ui.Btn Button(Node parent, Ui.Root root, int cell, string text, bool on, Action? onClick)
    {
        var button = Ui.BareButton(parent, text, Ui.TextMain, TextSize, null);
        button.Button.Clicked += ClickGuard.After(button.Rt, onClick); // a double click would open a window and close it again
        button.Button.Clicked += Volumes.ButtonSound;
        var caption = Ui.Outline(button.Text!, 1);
        if (cell is Character or Skills) caption.Text = text + " "; // the dictionaries' short form: these stand beside long words
        if (HudLayout.WindowsHud) DressForPc(button.Rt, caption, root, cell, on);
        else DressForTouch(button.Rt, caption, root, cell, on);
        FitText.On(caption, HudLayout.WindowsHud ? PcTextSize : TextSize, 8);
        WindowMover.Control(button.Rt, "menu shortcut " + cell);
        return button;
    }

    private static void DressForPc(RectNode button, Label caption, Ui.Root root, int cell, bool on)
    {
        var native = HudLayout.NativeWindowsHud;
        var width = native ? 38 : 342f / 7;
        Ui.Box(button, 0, 0, width, Height);
        HudLayout.MatchPc(button, root, 938 + width * (native ? nativeColumns : pageColumns)[cell], 604, width, 63);
        var icon = AddPcIcon(button, root, cell, width);
        icon.Node.ToFront();
        var control = button.Get<Button>()!;
        control.Target = icon;
        control.Tints = true;
        // Captions may overlap the neighbouring cells, whose captions are short. The mall's neighbour has a long one.
        var margin = native && cell != Mall ? -5 : 1;
        var right = cell == Settings ? Math.Max(margin, 1) : margin; // at the edge of the screen
        Ui.Stretch(caption.Rt, margin, native ? 38 : 46, right, native ? 5 : 0);
        caption.Color = CaptionColor(on);
        caption.Node.Get<Outline>()!.Color = Color.Black.WithAlpha(SmallOutline);
    }

    private static RawImage AddPcIcon(RectNode button, Ui.Root root, int cell, float width)
    {
        var across = Math.Min(width - 1, 47);
        var size = new Vector2(across, Math.Min(across, 46));
        var middle = new Vector2(width / 2, size.Y / 2 + 1);
        if (cell <= Settings)
        {
            var zoom = cell == Mall && HudLayout.NativeWindowsHud ? 1.2f : 1;
            return Centre(HudLayout.DesktopArt(button, "icon-" + icons[cell]), size * zoom);
        }

        // The other cells borrow bare emblems from the menus, and get the ground that the dock's own pictures bring along.
        Centre(HudLayout.DesktopArt(button, "icon-ground"), size);
        return cell == Bot
            ? Centre(HudLayout.Art(button, "dock bot", "UiSkin/ActionMenu/Bot"), size * 0.68f)
            : Centre(HudLayout.WorldIcon(button, cell == Pk ? "pk" : "vq-topup"), size * 0.88f);

        RawImage Centre(RawImage icon, Vector2 extent)
        {
            HudLayout.KeepCircular(Ui.Box(icon.Rt, middle.X - extent.X / 2, middle.Y - extent.Y / 2, extent.X, extent.Y), root);
            return icon;
        }
    }

    private static void DressForTouch(RectNode button, Label caption, Ui.Root root, int cell, bool on)
    {
        var pitch = Math.Min((root.Width - 32) / 7, 79);
        PlaceForTouch(button, root, cell, pitch);
        var plate = HudLayout.Plate(button);
        plate.Select(on, animate: false);
        plate.Tint = Color.White.WithAlpha(on ? 0.48f : 0.22f);
        if (cell == Settings) AddSliders(button, (pitch - 30) / 2);
        else AddTouchIcon(button, cell);
        Ui.Stretch(caption.Rt, 1, 41, 1, 1);
    }

    private static void PlaceForTouch(RectNode button, Ui.Root root, int cell, float pitch)
    {
        if (!root.Portrait && cell is Character or Bag or Menu)
        {
            var scale = Math.Min(HudLayout.TouchScale(root), root.Width / 1100);
            var x = cell switch { Character => -218, Bag => -272, _ => -164 };
            Ui.Place(button, Vector2.UnitX, Vector2.UnitX, new Vector2(x * scale, Margin), new Vector2(52 * scale));
            return;
        }
        var column = root.Portrait ? cell : cell switch { Mall => 0, Skills => 1, Training => 2, _ => 3 };
        var overflow = root.Portrait ? Math.Max(0, 5 * pitch + 150 - root.Width / 2) : 0;
        var below = new Vector2(0.5f, 0);
        Ui.Place(button, below, below, new Vector2(pitch * (column - 1.5f) - overflow, Margin), new Vector2(pitch - 2, Height));
    }

    private static void AddSliders(RectNode button, float left)
    {
        for (var i = 0; i < 3; i++)
        {
            var y = 10 + 10 * i;
            Ui.Box(Ui.Img(button, "rail", Ui.Gold).Rt, left, y, 28, 2);
            Ui.Box(Ui.Img(button, "knob", Ui.Gold).Rt, left + (i == 1 ? 17 : 6), y - 3, 5, 8);
        }
    }

    private static void AddTouchIcon(RectNode button, int cell)
    {
        var icon = HudLayout.Art(button, "icon", "UiSkin/Hud/menu");
        icon.Uv = new Rect(cell % 3 / 3f, cell < 3 ? 0.5f : 0, 1 / 3f, 0.5f);
        var above = new Vector2(0.5f, 1);
        Ui.Place(icon.Rt, above, above, new Vector2(0, -3), new Vector2(39));
    }
}
