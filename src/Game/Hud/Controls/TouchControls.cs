/*
 * Lays out the thumb controls for the current kind of screen and passes their input on: the stick
 * to the handler from SetMoveHandler, the attack and talk buttons to the HUD's events. Build picks
 * the touch or the handheld layout, or neither on another desktop, and ends in Show, which applies
 * On to the nodes. Toggle flips On, stores it and calls Show again. Fields of nodes that a layout
 * doesn't have stay null, and the methods that use them skip them.
 */
namespace VQ.Game.Hud;

/// <summary>The stick and the buttons for thumbs, on a touch screen and on a handheld PC, and the switch that hides them.</summary>
internal sealed class TouchControls(HudUxel hud) : HudPanel(hud)
{
    private const string Key = "vq.mobile";
    private const int FullScreenPollFrames = 10;

    /// <summary>
    /// Kept when Build runs again, so the handler has to be set only once.
    /// </summary>
    private Action<Vector2>? onMove;
    private RectNode? controls, action, attack, talk;
    private Label? touchSwitch, screenSwitch;

    public bool On { get; private set; }

    public void SetMoveHandler(Action<Vector2>? move) => onMove = move;

    public void Toggle()
    {
        On = !On;
        Settings.Set(Key, On ? 1 : 0);
        Settings.Save();
        Show();
        // The hero must not keep walking once the stick is gone, so a zero direction is sent
        // whenever the controls are switched off.
        if (!On) Move(Vector2.Zero);
    }

    /// <summary>The large button attacks, or talks to a target that can't be attacked.</summary>
    public void ShowActions()
    {
        // On a touch screen this node hangs on the layer and not under the controls, so hiding
        // those doesn't hide it.
        action?.Active = On;
        attack?.Active = !Hud.Target.TalkOnly;
        talk?.Active = Hud.Target.TalkOnly;
    }

    public override void Build()
    {
        // Forgets the nodes of the last layout, because the next one may not create them all and
        // Show would act on old ones.
        controls = action = attack = talk = null;
        touchSwitch = screenSwitch = null;
        On = false;
        if (!HudLayout.WindowsHud) BuildForTouch();
        else if (HudLayout.HandheldPc) BuildForHandheld();
        Show();
    }

    public override void Tick()
    {
        // The caption is read again every tenth frame, as the full screen state can change without
        // this button.
        if (screenSwitch != null && Clock.Frame % FullScreenPollFrames == 0) ShowCaptions();
    }

    private void BuildForTouch()
    {
        var scale = HudLayout.TouchScale(Root);
        action = Ui.Node(Layer, "action");
        if (Root.Portrait) HudKit.Spot(action, HudKit.BottomRight, new Vector2(-134, 112), 82);
        else HudKit.Spot(action, HudKit.BottomRight, HudLayout.TouchOffset(Root, 843, 430), 76 * scale);
        attack = RoundButton.Attack(action, Attack).Rt;
        talk = RoundButton.Make(action, Txt.Talk, RoundButton.Green, () => Hud.Events?.OnTalkPressed()).Rt;
        WindowMover.Control(action, "action");

        // BeginControls sets On and the controls node, so it has to come before anything is added
        // to that node.
        var mobile = BeginControls(Input.TouchPresent);
        var stick = Ui.Node(controls!, "joy base");
        const float tallMiddle = HudLayout.TallStickBottom + HudLayout.TallStickSize / 2;
        // The second height keeps the stick's lower edge at least 121 above the screen's: at a
        // scale of 1 the middle is at 154, not 108, and its half size is 33. The first takes over
        // above a scale of about 1.61.
        if (Root.Portrait) HudKit.Spot(stick, Vector2.Zero, new Vector2(159, tallMiddle), HudLayout.TallStickSize);
        else HudKit.Spot(stick, Vector2.Zero, new Vector2(212 * scale, Math.Max(108 * scale, 33 * scale + 121)), 66 * scale);
        stick.Add<HudJoystickArt>();
        AddStick(stick, stick, knobSize: Root.Portrait ? 96 : 36 * scale, radius: Root.Portrait ? 75 : 23 * scale);
        WindowMover.Control(stick, "joystick");
        if (!Root.Portrait) TouchShortcuts.Build(controls!, Hud);

        // Both switches belong to the outer node, which stays active; under the controls, the
        // first would vanish with them and could not bring them back.
        touchSwitch = CornerSwitch(mobile, "toggle touch controls", "mobile shortcut", -6, Toggle);
        screenSwitch = CornerSwitch(mobile, "toggle fullscreen", "screen shortcut", -74, HudUxel.ToggleFullscreen);
    }

    private void BuildForHandheld()
    {
        var mobile = BeginControls(byDefault: true);
        // A clear image larger than the stick takes the touches, so a drag may begin beside the
        // disc. The disc itself takes no hits.
        var zone = Ui.Img(controls!, "joy zone", Color.Clear, raycast: true).Rt;
        zone.SizeDelta = new Vector2(160, 130);
        HudLayout.MatchPc(zone, Root, 0, 494, 160, 130);
        var stick = HudKit.Spot(Ui.Node(zone, "joy base"), HudKit.Centre, Vector2.Zero, 128);
        stick.Add<HudJoystickArt>().TakesHits = false;
        HudLayout.KeepCircular(stick, Root);
        AddStick(zone, stick, knobSize: 64, radius: 42);

        var toggle = HudKit.Tab(mobile, "", false, 13, new Rect(0, 0, 64, 32), Toggle);
        toggle.Rt.Name = "toggle touch controls";
        // The desktop's dock has one more cell at its left end.
        HudLayout.MatchPc(toggle.Rt, Root, HudLayout.NativeWindowsHud ? 614 : 653, 622, 64, 32);
        touchSwitch = toggle.Text;

        var unit = HudLayout.PcUnit(Root);
        // Turns a point of the PC design into an offset from the lower right corner: x becomes
        // negative, and y is counted upwards.
        var offset = new Vector2(HudLayout.PcAttack.X - HudLayout.PcWidth, HudLayout.PcHeight - HudLayout.PcAttack.Y) * unit;
        // The size uses the vertical unit alone, so the button stays round where the two units
        // differ. It isn't kept in the attack field, so a target that can only be talked to
        // doesn't hide it.
        var place = HudKit.Spot(Ui.Node(controls!, "pc attack"), HudKit.BottomRight, offset, HudLayout.PcAttackSize * unit.Y);
        RoundButton.Make(place, "โจมตี", RoundButton.Blue, Attack);
    }

    /// <returns>The node for what stays while the controls are hidden.</returns>
    private RectNode BeginControls(bool byDefault)
    {
        // Reads the key that Toggle writes; byDefault is the fallback.
        On = GameOptions.B(Key, byDefault);
        var mobile = Ui.Stretch(Ui.Node(Layer, "mobile"));
        controls = Ui.Stretch(Ui.Node(mobile, "controls"));
        return mobile;
    }

    /// <summary>
    /// The zone receives the drag and the stick carries the knob. On a touch screen both are the
    /// same node.
    /// </summary>
    private void AddStick(RectNode zone, RectNode stick, float knobSize, float radius)
    {
        var knob = HudKit.Spot(Ui.Node(stick, "knob"), HudKit.Centre, Vector2.Zero, knobSize).Add<HudJoystickArt>();
        knob.Thumb = true;
        knob.TakesHits = false;
        var joystick = zone.Add<MobileJoystick>();
        joystick.Knob = knob.Rt;
        joystick.Radius = radius;
        joystick.OnMove = Move;
    }

    private static LocalizedLabel? CornerSwitch(Node parent, string name, string layoutId, float x, Action click)
    {
        var button = HudKit.Tab(parent, "", false, 14, new Rect(0, 0, 64, 40), click);
        button.Rt.Name = name;
        WindowMover.Control(HudKit.Hang(button.Rt, HudKit.BottomRight, x, 4, 64, 40), layoutId);
        return button.Text;
    }

    private void Show()
    {
        controls?.Active = On;
        ShowCaptions();
        ShowActions();
    }

    private void ShowCaptions()
    {
        touchSwitch?.Text = On ? Txt.MobileHide : Txt.MobileShow;
        screenSwitch?.Text = HudUxel.FullscreenActive() ? "ย่อจอ" : "เต็มจอ";
    }

    /// <summary>
    /// The direction is at most 1 long, and zero when the stick is let go.
    /// </summary>
    private void Move(Vector2 direction) => onMove?.Invoke(direction);

    private void Attack() => Hud.Events?.OnAttackPressed();
}
