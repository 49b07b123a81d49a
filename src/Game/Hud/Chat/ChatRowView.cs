/*
 * Draws one row and reports clicks on its link or its sender. ChatRows keeps a fixed set of these
 * views and gives them other rows as the history moves, so the click handlers read the current row
 * when the click comes. For a row with text, Place must run before Show, because Show measures the
 * text against the width that Place has set. While Pressed is true, ChatRows doesn't refresh, so a
 * row can't change under a click.
 */
namespace VQ.Game.Hud;

/// <summary>One row of the history: its text, the mark of a linked item, and the sender's name to click on.</summary>
internal sealed class ChatRowView
{
    private const string LinkDocument = "ItemLinkTooltip", LinkImage = "( 331 186 137 201 152 )";
    private const float MarkSize = 0.7f * ChatRows.LineHeight;
    private const float LeastShrink = 0.75f; // smallest size of the letters in a line that is too long, as a share of the usual one

    private static readonly Vector2 leftMiddle = new(0, 0.5f);

    private readonly LocalizedLabel label;
    private readonly EmojiText faces;
    private readonly Image nameHit;
    private readonly LeftClick linkClick, nameClick;
    private readonly Action<ChatRow, Vector2> nameClicked;
    private RawImage? mark;
    private ChatRow? line;
    private float size;
    private bool takesClicks;

    public ChatRowView(Node panel, Action<uint> linkClicked, Action<ChatRow, Vector2> nameClicked)
    {
        this.nameClicked = nameClicked;
        // Messages of the game are translated already, and players' texts and names never are.
        label = Ui.Outline(Ui.Label(panel, "", 1, Color.White, TextAlign.MiddleLeft), 1).Verbatim();
        faces = EmojiText.On(label)!;
        linkClick = label.Node.Add<LeftClick>();
        linkClick.Clicked = _ =>
        {
            if (line is { Link: not 0 } linked) linkClicked(linked.Link);
        };
        nameHit = Ui.Img(label.Node, "name hit", Color.Clear, raycast: true);
        nameClick = nameHit.Node.Add<LeftClick>();
        nameClick.Clicked = ClickName;
    }

    public int FacesShown => faces.Shown;

    /// <summary>
    /// Measured before the row's scale, which ChatRows multiplies in to size the shade.
    /// </summary>
    public float TextWidth => label.PreferredWidth;

    /// <summary>A click on it has begun and not ended.</summary>
    public bool Pressed => linkClick.Pressed || nameClick.Pressed
        || nameHit.Node.Active && Input.MouseHeld(1) && Contains(Input.MousePosition);

    /// <summary>
    /// The size is the one before scaling: a row that is to span 384 units at scale 0.75 gets a
    /// width of 512.
    /// </summary>
    public void Place(Vector2 corner, Vector2 size, float scale)
    {
        Ui.Place(label.Rt, Vector2.Zero, Vector2.Zero, corner, size);
        label.Rt.Scale = new Vector3(scale, scale, 1);
    }

    public void Show(ChatRow? shown, float fontSize, bool clickable)
    {
        // Rows compare by message object, text, First and Link, so a text that has changed with
        // the language is laid out again.
        if (shown == line && size == fontSize && takesClicks == clickable) return;
        line = shown;
        size = fontSize;
        takesClicks = clickable;
        label.Rich = shown is { Message.Minor: true };
        // Starts from the full size again, so that the shrinking of an earlier text doesn't carry
        // over.
        label.Size = fontSize;
        label.Color = shown?.Message.Color ?? Color.White;
        label.Text = shown?.Text ?? "";
        // In a width of 512, a text of 600 shrinks to 0.85 of its size; one of 800 would need
        // 0.64, stops at 0.75 and stays too long.
        if (label.PreferredWidth > label.Rt.Width) label.Size *= Math.Max(LeastShrink, label.Rt.Width / label.PreferredWidth);
        label.TakesHits = clickable && shown is { Link: not 0 };
        // The mark and the name area are placed from the measured text, so they come after its
        // size is final.
        ShowLinkMark(shown is { Link: not 0 });
        ShowNameHit(clickable ? shown?.Sender : null);
    }

    /// <summary>Whether its sender's menu can be opened.</summary>
    public bool HasMenu => takesClicks && line is { Sender: not null };

    public bool Contains(Vector2 screen) => label.Rt.ContainsScreen(screen);

    public void ClickName(Vector2 screen)
    {
        // Right clicks arrive here from ChatRows without a check of the row, so HasMenu also
        // ensures that there is a line.
        if (HasMenu) nameClicked(line!.Value, screen);
    }

    private void ShowNameHit(string? sender)
    {
        nameHit.Node.Active = sender != null;
        if (sender == null) return;
        var places = label.Characters;
        // Index of the character behind "[name]:". For a name of 4 letters that is 7, and the
        // width runs from character 0 to there; a text too short to measure gets 75 units instead.
        var behindColon = Math.Min(sender.Length + "[]:".Length, places.Length - 1);
        var width = behindColon > 0 ? places[behindColon].X - places[0].X : 3 * ChatRows.LineHeight;
        nameHit.Rt.Set(Vector2.Zero, Vector2.UnitY, leftMiddle, Vector2.Zero, new Vector2(Math.Min(width + 4, label.Rt.Width), 0));
    }

    private void ShowLinkMark(bool on)
    {
        if (on) mark ??= NewLinkMark();
        if (mark == null) return;
        mark.Enabled = on;
        if (!on) return;
        // The mark is 17.5 wide and stays inside the row: at a width of 512 it starts at 494.5 at
        // the latest, over the end of a long text.
        var behindText = Math.Min(label.PreferredWidth + 2, label.Rt.Width - MarkSize);
        Ui.Place(mark.Rt, leftMiddle, leftMiddle, new Vector2(behindText, 0), new Vector2(MarkSize));
    }

    /// <summary>
    /// Returns null when the document or its image can't be had; the row then has no mark, but its
    /// link can still be clicked.
    /// </summary>
    private RawImage? NewLinkMark()
    {
        if (LegacyLayout.Load(LinkDocument) is not { } document || !document.Image(LinkImage, out var uv, out _)) return null;
        var image = Ui.Node(label.Node, "link mark").Add<RawImage>();
        image.Picture = document.Atlas;
        image.Uv = uv;
        return image;
    }

    private sealed class LeftClick : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public Action<Vector2>? Clicked { get; set; }

        public bool Pressed { get; private set; }

        public void PointerDown(PointerEvent e) => Pressed = true;

        public void PointerUp(PointerEvent e) => Pressed = false;

        /// <summary>
        /// A press cut off by disabling the component would otherwise leave Pressed true, and
        /// ChatRows would stop refreshing.
        /// </summary>
        protected override void OnDisabled() => Pressed = false;

        public void PointerClick(PointerEvent e)
        {
            if (e.Button == 0) Clicked?.Invoke(e.Position);
        }
    }
}
