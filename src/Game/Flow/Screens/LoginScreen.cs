/*
 * Lays out the login as a block of fixed design size, 560 by 664, which is scaled as a whole and
 * stands over a picture that covers the page. The fields write into the form as they change, so a
 * rebuild shows what was typed and Submit can hand over the same form. Login, register, server
 * change and back go to Events, while password change, guest play and the remember box go to
 * Accounts. The row of small buttons is measured from its texts and laid out again when the
 * language changes.
 */
namespace VQ.Game.Flow;

internal sealed class LoginScreen(FrontUiUxel front, LoginForm form) : FrontScreen(front, "login", FrontGround.Own)
{
    private const float BlockWidth = 560, BlockHeight = 664, SmallPrint = 15;

    private static readonly Color hint = Color.Bytes(199, 189, 167);
    private static readonly Color rim = Color.Bytes(110, 94, 68);
    private static readonly Color inset = Color.Bytes(19, 19, 19);
    private static readonly Color divider = Color.Bytes(139, 113, 73);
    private static readonly Color submitText = Color.Bytes(255, 238, 205);

    public override void Submit() => Events?.OnLogin(form);

    public override void Back() => Events?.OnBack();

    protected override void Build()
    {
        AddBackground();
        var block = Ui.Node(Page, "classic login");
        Ui.Place(block, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(BlockWidth, BlockHeight));
        WindowMover.Window(block, "login", 240);
        var scale = BlockScale();
        block.Scale = new Vector3(scale, scale, 1);

        Ui.Box(FrontKit.LoginLayer(block, "wordmark").Rt, 32, 0, 496, 64);
        Ui.Box(FrontKit.LoginLayer(block, "frame").Rt, 0, 77, 560, 586);
        Ui.Box(Ui.Label(block, Txt.LoginTitle, 36, Ui.Gold, TextAlign.MiddleCenter).Rt, 40, 191, 480, 52);
        Ui.Box(Ui.LanguagePicker(block, 476), 42, 144, 476, 44);

        var rows = new Ui.Column(block, BlockWidth, 42) { Y = 257 };
        AddLoginField(rows, Txt.Id, form.Id, v => form.Id = v, "account");
        AddLoginField(rows, Txt.Password, form.Password, v => form.Password = v, "lock", password: true);
        rows.Add(Ui.Check(block, Txt.RememberId, form.Remember, 23, Remember).Get<Image>()!, 44, 0);
        AddNotice(rows, 38);
        AddSubmit(rows.Row(76, 11));
        AddOthers(rows.Row(47, 0), rows.InnerWidth);
        // The server's name gets a line of its own unless it is empty or merely repeats the game's
        // title, whatever the case of its letters.
        if (!string.IsNullOrEmpty(form.ServerName) && !form.ServerName.Equals(Txt.GameTitle, StringComparison.OrdinalIgnoreCase))
            rows.Add(Ui.Label(block, form.ServerName, 17, Ui.TextDim, TextAlign.MiddleCenter), 29);
        Skin.Preload("select");
    }

    private float BlockScale()
    {
        // The largest scale at which the block still fits with a small margin: a page of 1920 by
        // 1080 gives the smaller of 3.37 and 1.58.
        var whole = Math.Min((W - 32) / BlockWidth, (H - 30) / BlockHeight);
        // Handheld and Windows layouts ask for a smaller block, and Legible is given that scale
        // together with the smallest print. The outer Min keeps its answer from pushing the block
        // beyond the page.
        return Math.Min(whole, Legible(whole * (HudLayout.HandheldPc ? 0.75f : HudLayout.WindowsHud ? 0.5f : 1), SmallPrint));
    }

    private void AddBackground()
    {
        var picture = FrontKit.LoginLayer(Page, "bg");
        if (picture.Picture is not { } art) return;
        // Takes the larger of the two ratios, so the picture fills the page in both directions and
        // overhangs in one of them.
        var covering = new Vector2(art.Width, art.Height) * Math.Max(W / art.Width, H / art.Height);
        Ui.Place(picture.Rt, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, covering);
    }

    private void AddLoginField(Ui.Column rows, string label, string value, Action<string> changed, string icon, bool password = false)
    {
        var type = password ? TextContent.Standard : TextContent.Alphanumeric;
        var field = AddField(rows, label, value, changed, 16, type, password, bare: true);
        var content = Ui.Stretch(Ui.Node(field.Node, "input content"));
        // Label and placeholder move into one inset node, which leaves 64 units on the left for
        // the icon and the divider.
        foreach (var line in new[] { field.Label!, field.Placeholder! })
        {
            line.Node.SetParent(content);
            Ui.Stretch(line.Rt, 64, 2, 16, 2);
        }
        field.Placeholder!.Color = hint;

        var frame = Ui.Stretch(Ui.Img(field.Node, "rim", rim, roundedSprite: true).Rt);
        // Sent behind the field's other children, or the rim and its dark inset would cover the
        // text. The inset is one unit smaller on each side, and that unit is the visible border.
        frame.ToBack();
        Ui.Stretch(Ui.Img(frame, "inset", inset, roundedSprite: true).Rt, 1, 1, 1, 1);
        Ui.Box(FrontKit.LoginLayer(field.Node, icon).Rt, 16, 15, 25, 30);
        Ui.Box(Ui.Img(field.Node, "divider", divider).Rt, 51, 15, 1, 30);
    }

    private void Remember(bool on)
    {
        form.Remember = on;
        Accounts?.OnLoginEdited(form);
    }

    private void AddSubmit(RectNode row)
    {
        var plate = FrontKit.LoginLayer(row, "submit");
        // Without the artwork a plain filled plate stands in, so the button stays visible.
        if (plate.Picture == null) FrontKit.Fill(plate, Ui.Danger);
        Ui.Stretch(plate.Rt);
        var button = Ui.BareButton(row, Txt.Login, submitText, 32, Submit);
        Ui.Stretch(button.Rt);
        // The button itself is bare; the plate is made its target so that the tints for its states
        // show on the artwork.
        button.Button.Target = plate;
        button.Button.Tints = true;
    }

    private void AddOthers(RectNode row, float rowWidth)
    {
        var size = form.CanChangeServer ? SmallPrint : 17;
        var buttons = new List<Ui.Btn>
        {
            Ui.SecondaryButton(row, Txt.Register, () => Events?.OnOpenRegister(), size),
            Ui.SecondaryButton(row, Txt.PwChange, () => Accounts?.OnOpenPasswordChange(), size),
            Ui.SecondaryButton(row, "Guest", () => Accounts?.OnGuest(), size),
        };
        if (form.CanChangeServer) buttons.Add(Ui.SecondaryButton(row, Txt.ChangeServer, () => Events?.OnChangeServer(), size));
        foreach (var button in buttons) button.Text!.BestFit = (10, size);
        Spread(buttons, rowWidth);
        // Translated texts differ in length, so the widths have to be shared out anew after a
        // change of language.
        row.Add<LanguageWatch>().Changed = () => Spread(buttons, rowWidth);
    }

    private static void Spread(List<Ui.Btn> buttons, float rowWidth)
    {
        // The rim here is the margin added to a text's width and hides the colour field of the
        // same name.
        const float gap = 12, rim = 12;
        // All of one width, unless a text needs more than its share: then what is left over is shared.
        float[] needed = [.. buttons.Select(static button => button.Text!.PreferredWidth + rim)];
        var room = rowWidth - gap * (buttons.Count - 1);
        // Clearing the needs turns the spare width into an equal share for each button.
        if (needed.Max() <= room / buttons.Count) Array.Clear(needed);
        // With a row of 476 and four buttons, room is 440 and an equal share 110. Needs of 90,
        // 100, 150 and 80 exceed that in one place, so the 20 left over give 5 to each: 95, 105,
        // 155 and 85. If the needs add up to more than the room, spare is negative and the buttons
        // shrink by the same amount, so the row still ends at its width.
        var spare = (room - needed.Sum()) / buttons.Count;
        var x = 0f;
        for (var i = 0; i < buttons.Count; i++)
        {
            Ui.Box(buttons[i].Rt, x, 0, needed[i] + spare, 47);
            x += needed[i] + spare + gap;
        }
    }

    /// <summary>Reports a change of the language, for a layout that depends on the length of its texts.</summary>
    private sealed class LanguageWatch : Component
    {
        private string seen = GameLanguage.Current;

        public Action? Changed { get; set; }

        protected override void OnLate()
        {
            if (seen == GameLanguage.Current) return;
            seen = GameLanguage.Current;
            Changed?.Invoke();
        }
    }
}
