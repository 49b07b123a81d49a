using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>One note: either one that has come, or one that the player writes. What was typed is kept until it is delivered.</summary>
internal sealed class NoteDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const int LongestText = 254; // bytes
    private const int CarriesItemMsg = 732;

    private static readonly string[] modeControls =
    [
        "NOTE_MRTITLE", "NOTE_MRNOTETEXTREA", "NOTE_MSENDER", "NOTE_MSENDERSTC", "NOTE_MREPLYBTN", "NOTE_MDELETEBTN",
        "NOTE_MWTITLE", "NOTE_MWNOTETEXTREA", "NOTE_MRECEIVEREDIT", "NOTE_MSENDOKBTN", "NOTE_MSENDCANCELBTN", "NOTE_MRECEIVER",
    ];

    private readonly NoteDrafts drafts = new();
    private HeroIdentity writer; // whose drafts they are
    private GameClient? connection; // over which the last notes were sent
    private string sender = "", readText = "", receiver = "", writeText = "";
    private uint noteId;

    public int Mode { get; private set; } = LegacyNote.NoMode;

    protected override string Document => "MiniNote";

    /// <param name="item">The item that came with the note; 0 for none.</param>
    public void Read(uint id, string from, string text, int item)
    {
        noteId = id;
        sender = from;
        readText = item > 0 ? GameLanguage.Translate(ItemDb.Msg(CarriesItemMsg, GameLanguage.Name(ItemDb.Name(item)))) + text : text;
        Begin(LegacyNote.ReadMode, to: "");
    }

    public void Write(string to) => Begin(LegacyNote.WriteMode, to);

    /// <summary>Opens the draft to a name, or an empty note. If that is being written already, it is closed instead.</summary>
    /// <param name="to">Empty for whichever note was written last.</param>
    public void ToggleWrite(string to)
    {
        if (Open && Mode == LegacyNote.WriteMode && (to == "" || to == receiver)) Hide();
        else Write(to);
    }

    public void OnDelivered(string to) => drafts.TakeSent(to);

    /// <summary>The player can mend a refused note and send it again. It doesn't open by itself, since they may be fighting by now.</summary>
    public void OnRefused(string to)
    {
        if (drafts.TakeSent(to) is not { } note) return;
        drafts.Keep(note);
        GameMessages.Line(ChatClass.ToWhole, Txt.NoteKept);
    }

    public void OnDeleted()
    {
        if (Mode == LegacyNote.ReadMode) Hide();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "MiniNote", Hide);
        Statics(layout, win, skip: modeControls);
        if (Mode == LegacyNote.WriteMode) DrawWriting(layout, win);
        else DrawReading(layout, win);
        return win;
    }

    protected override void OnHidden() => KeepDraft();

    // The addressee may be filled in already, and the text be a draft.
    protected override TextField? FirstField(List<TextField> fields) =>
        fields.Find(static field => field.Text == "") ?? fields.LastOrDefault();

    private void Begin(int mode, string to)
    {
        Hide(); // keeps the draft, and the next note opens with the keyboard in it
        SettleDrafts();
        Mode = mode;
        (receiver, writeText) = mode == LegacyNote.WriteMode ? drafts.Take(to) : new("", "");
        Show();
        Kit.ToFront();
    }

    // The hero may be another one than the last time, or have lost the connection since.
    private void SettleDrafts()
    {
        var game = LegacyKit.Game;
        var hero = HeroIdentity.Of(game?.HeroId ?? 0);
        if (hero != writer) drafts.Clear();
        else if (game != connection) drafts.KeepUnanswered();
        writer = hero;
        connection = game;
    }

    private void KeepDraft()
    {
        if (Mode == LegacyNote.WriteMode) drafts.Keep(new(receiver, writeText));
    }

    private void DrawWriting(LegacyLayout layout, RectNode win)
    {
        layout.StaticText(win, layout.Control("NOTE_MWTITLE"));
        layout.StaticText(win, layout.Control("NOTE_MRECEIVER"));
        var to = Edit(layout, win, "NOTE_MRECEIVEREDIT", receiver, NameDialog.LongestName, text => receiver = text);
        var limit = (int)layout.Num(layout.Find("NOTE_MWNOTETEXTREA"), "LIMITBYTES", NoteSession.MaxLength);
        var page = Paragraph(layout, win, "NOTE_MWNOTETEXTREA", writeText, limit, text => writeText = text);
        to?.Submitted += _ => page?.Focus();
        ScaledBtn(layout, win, "NOTE_MSENDOKBTN", Send);
        Btn(layout, win, "NOTE_MSENDCANCELBTN", Discard);
    }

    private void DrawReading(LegacyLayout layout, RectNode win)
    {
        layout.StaticText(win, layout.Control("NOTE_MRTITLE"));
        layout.StaticText(win, layout.Control("NOTE_MSENDER"));
        AsWritten(Value(layout, win, "NOTE_MSENDERSTC", ""), sender);
        AsWritten(Area(layout, win, layout.Control("NOTE_MRNOTETEXTREA"), ""), readText.Replace("^n", "\n"));
        // The button that sends the answer takes its place.
        ScaledBtn(layout, win, "NOTE_MREPLYBTN", ClickGuard.After(win, Reply));
        Btn(layout, win, "NOTE_MDELETEBTN", () => LegacyKit.Game?.Note.DelNoteSyn(noteId, last: true));
    }

    private void Reply()
    {
        if (sender != "") Write(sender);
    }

    private void Send()
    {
        receiver = receiver.Trim(); // some keyboards add a blank behind a name
        if (receiver == "")
        {
            GameMessages.Line(Txt.TypeNameFirst, keep: true);
            return;
        }
        if (string.IsNullOrWhiteSpace(writeText))
        {
            GameMessages.Line(Txt.TypeTextFirst, keep: true);
            return;
        }
        if (LegacyKit.Game?.Note.WriteNote(Tis620.Clip(writeText.Replace("\r", "").Replace("\n", ""), LongestText), receiver) != true)
        {
            GameMessages.Line(Txt.ChatRetry, keep: true);
            return;
        }
        drafts.Send(new(receiver, writeText));
        Discard();
    }

    private void Discard()
    {
        writeText = "";
        Hide();
    }

    private static void AsWritten(LocalizedLabel? label, string text)
    {
        LocalizedLabel.Preserve(label);
        label?.Text = text;
    }

    private static void ScaledBtn(LegacyLayout layout, RectNode win, string id, Action click)
    {
        var place = layout.Point(layout.Find(id));
        if (Btn(layout, win, id, click) is { } button && layout.Nums(layout.Find(id), "SCALE") is [var x, var y, ..])
            Ui.Box(button.Rt, place.X, place.Y, place.Width * x, place.Height * y);
    }
}
