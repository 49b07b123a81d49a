/*
 * Creates the controls of the layout editor once, when it starts; the per-frame code then only
 * moves, shows and hides them. Build stacks the layers from back to front: a clear cover, the
 * boxes, the handle, the tools and the bar. Sizes are written for a mouse, and Panel scales whole
 * panels by touch, so code that places a panel has to multiply its size by touch as well. Pointer
 * input arrives through the callbacks of UiDragPad.
 */
namespace VQ.UiKit;

/// <summary>The editor's own controls: its bar, and the selected element's tools and handle.</summary>
public sealed partial class UiLayoutEdit
{
    private const float BarHeight = 116;
    private const float HandleSize = 30;
    private static readonly Vector2 toolsSize = new(236, 48);
    private static readonly Vector2 middle = new(0.5f);

    private float touch = 1;        // controls are larger for fingers
    private RectNode boxLayer = null!;
    private RectNode handle = null!;
    private RectNode tools = null!;
    private RectNode bar = null!;
    private LocalizedLabel percent = null!;
    /// <summary>
    /// Not null while the question is open, which keeps a second one from opening over it.
    /// </summary>
    private Node? confirm;
    /// <summary>
    /// Where the bar and the pointer were when the drag began, in canvas units and in screen
    /// pixels.
    /// </summary>
    private Vector2 barStart;
    private Vector2 barPointer;

    private float HandleRadius => HandleSize / 2 * touch;

    /// <summary>Asks before everything goes back to where it was built.</summary>
    public void AskResetAll()
    {
        if (confirm != null) return;
        var layer = Ui.Stretch(Ui.Node(root.Go, "confirm"));
        confirm = layer;
        Ui.MessageBox(layer, root.Width, "คืนตำแหน่งและขนาดของ UI ทุกอันเป็นค่าเริ่มต้น?", "คืนค่า", Txt.Cancel, () =>
        {
            // The question is removed first, and then the layout is reset.
            Close();
            ResetAll();
        }, Close, 580, 0.5f);

        void Close()
        {
            layer.Destroy();
            confirm = null;
        }
    }

    private void Build()
    {
        // Comes before the controls are built, because Panel, BuildBar and HandleRadius read it.
        touch = HudLayout.WindowsHud ? 1 : 1.5f;
        // Lies beneath everything else in the editor: a press that hits no box or control lands
        // here and clears the selection.
        var block = Ui.Img(root.Go, "block", Color.Clear, raycast: true);
        Ui.Stretch(block.Rt);
        block.Node.Add<UiDragPad>().Down = () => Tap(null);
        // Boxes get a layer of their own, so bringing one to the front never lifts it over the
        // handle, tools or bar.
        boxLayer = Ui.Stretch(Ui.Node(root.Go, "elements"));
        BuildHandle();
        BuildTools();
        BuildBar(); // above the others, which follow the selected element anywhere
    }

    private void BuildBar()
    {
        // Divided by touch because the panel is scaled afterwards: on a width of 400 with touch
        // 1.5, w is 256 and the bar shows 384 wide.
        var w = MathF.Min((root.Width - 16) / touch, 452);
        bar = Panel("layout bar", new Color(0.05f, 0.045f, 0.04f, 0.9f));
        Ui.Place(bar, middle, middle, new Vector2(0, root.Portrait ? 0 : 70), new Vector2(w, BarHeight));
        var pad = bar.Add<UiDragPad>();
        pad.Begin = screen => (barStart, barPointer) = (bar.Anchored, screen);
        // Adds the whole movement to the starting place instead of summing small steps, so after
        // being stopped at an edge the bar meets the pointer again on its way back.
        pad.Drag = screen => MoveBar(barStart + (screen - barPointer) / root.Canvas.Factor);

        Ui.Box(Ui.Label(bar, "ปรับแต่ง UI", 19, gold, TextAlign.MiddleCenter).Rt, 8, 4, w - 16, 28);
        var hint = Ui.Label(bar, HudLayout.WindowsHud
            ? "ลากเพื่อย้าย · ลากมุมหรือหมุนล้อเมาส์เพื่อย่อขยาย"
            : "ลากเพื่อย้าย · ลากมุมหรือใช้สองนิ้วเพื่อย่อขยาย", 14, Ui.TextMain, TextAlign.MiddleCenter);
        Ui.Box(hint.Rt, 8, 32, w - 16, 26);
        FitText.On(hint, 14, 9);
        // Three gaps of 8 around two buttons: a w of 452 gives 214 each, the second from 230 to
        // 444.
        var half = (w - 24) / 2;
        Ui.Box(Ui.WindowTab(bar, "คืนค่าเริ่มต้นทั้งหมด", false, 16, AskResetAll).Rt, 8, 64, half, 44);
        Ui.Box(Ui.WindowTab(bar, "เสร็จแล้ว", true, 18, End).Rt, half + 16, 64, half, 44);
    }

    private void BuildHandle()
    {
        handle = Panel("scale handle", new Color(0.07f, 0.06f, 0.05f, 0.94f));
        // Anchored to the lower left with its pivot in the middle, so FollowSelected can set the
        // handle's centre directly in canvas units.
        Ui.Place(handle, Vector2.Zero, middle, Vector2.Zero, new Vector2(HandleSize));
        var mark = Ui.Img(handle, "mark", gold);
        mark.Sprite = WindowMover.GripArt;
        Ui.Stretch(mark.Rt, 5, 5, 5, 5);
        var pad = handle.Add<UiDragPad>();
        pad.Begin = HandleBegin;
        pad.Drag = HandleDrag;
        pad.End = HandleEnd;
    }

    private void BuildTools()
    {
        tools = Panel("element tools", new Color(0.05f, 0.045f, 0.04f, 0.92f));
        // The pivot is the middle of the top edge; FollowSelected reckons its y from there.
        Ui.Place(tools, Vector2.Zero, new Vector2(0.5f, 1), Vector2.Zero, toolsSize);
        Ui.Box(Ui.WindowTab(tools, "−", false, 24, () => Step(-1)).Rt, 4, 4, 46, 40);
        percent = Ui.Label(tools, "100%", 17, Ui.TextMain, TextAlign.MiddleCenter);
        Ui.Box(percent.Rt, 52, 4, 62, 40);
        Ui.Box(Ui.WindowTab(tools, "+", false, 24, () => Step(1)).Rt, 116, 4, 46, 40);
        Ui.Box(Ui.WindowTab(tools, "คืนค่า", false, 15, ResetSelected).Rt, 166, 4, 66, 40);
    }

    private RectNode Panel(string name, Color color)
    {
        var panel = Ui.Img(root.Go, name, color, roundedSprite: true, raycast: true).Rt;
        panel.Scale = new Vector3(touch);
        return panel;
    }

    /// <summary>Puts the bar somewhere, but never off the screen.</summary>
    private void MoveBar(Vector2 to)
    {
        // Half the free space, since the bar is anchored at the middle: a screen of 1000 and a bar
        // of 452 allow 274 to either side. Where the bar is larger than the screen, room is
        // negative, and Abs keeps the limits in order.
        var room = (new Vector2(root.Width, root.Height) - bar.Size * touch) / 2;
        bar.Anchored = Vector2.Clamp(to, -Vector2.Abs(room), Vector2.Abs(room));
    }
}
