/*
 * Opens one page at a time over the HUD, passes chat signals to it and draws it with a shared
 * frame and note. OpenAt closes what was open, subscribes to the chat and calls OpenActivity,
 * which resets the state, lets the page request its data and draws. Answers arrive through
 * ActivitySignal, and a page calls Answered when its data is complete. Later changes merely mark
 * the window as dirty, and Tick redraws it when no mouse button is held. CloseActivities ends the
 * subscriptions, so it must be the way out.
 */
using VQ.Net;
using Activity = VQ.Game.Hud.HudUxel.Activity;

namespace VQ.Game.Hud;

/// <summary>The window of the server's live features: one page at a time, which asks for its data when it is opened.</summary>
internal sealed class ActivityWindow : HudPanel
{
    public const int UsualPages = 0x83; // the hub, the check-in and the treasure hunt

    private const string Waiting = "กำลังรอข้อมูลจากเซิร์ฟเวอร์";
    private const double AnswerLimit = 8; // seconds

    /// <summary>
    /// Indexed by the value of Activity, as pages is; the two lists must keep the same order and
    /// length.
    /// </summary>
    private static readonly string[] activityNames =
    [
        "กิจกรรม", "เช็กอินรายวัน", "สะสมไอเทม", "กิจกรรมออนไลน์", "ค่าหัวรายวัน · ฝึกสมาธิ", "ไททันบุกเมือง", "หอคอย · อารีน่าเงา",
        "ล่าสมบัติ", "ไททันเรด", "อันดับอีเวนต์", "Battle Pass",
    ];

    private readonly ActivityPage[] pages;
    /// <summary>
    /// The session subscribed to, kept so that closing unsubscribes from that same one even if the
    /// game has another by then.
    /// </summary>
    private ChatSession? activityChat;
    private string activityNote = "";
    private bool activityDirty;
    private double lastRequest;
    /// <summary>
    /// The page version at the last drawing; Tick redraws when the page reports another.
    /// </summary>
    private int drawnVersion;

    public ActivityWindow(HudUxel hud) : base(hud) => pages =
    [
        new HubPage(this), new CheckInPage(this), new CollectionPage(this), new OnlinePage(this), new BountyPage(this), new WarPage(this),
        new TowerPage(this), new TreasurePage(this), new RaidPage(this), new EventRankPage(this), new BattlePassPage(this),
    ];

    /// <summary>One bit for each page that can be opened. The game's servers run no others at present.</summary>
    public int EnabledPages { get; set; } = UsualPages;

    public Activity Current { get; private set; }

    /// <summary>Both are null while it is closed.</summary>
    public RectNode? Overlay { get; private set; }

    public RectNode? Panel { get; private set; }

    public ActivityFeed Feed => Hud.Feed;

    public bool IsOpen => Overlay != null;

    public override bool IsMenu => IsOpen;

    /// <summary>The page's data has arrived since it was last requested.</summary>
    public bool Ready { get; private set; }

    private ActivityPage Page => pages[(int)Current];

    public static string NameOf(Activity page) => activityNames[(int)page];

    /// <summary>
    /// The cast turns a negative value into a huge one, so one comparison checks both ends. With
    /// the usual mask 0x83, page 7 gives 1 after the shift and is enabled, while page 2 gives 0.
    /// </summary>
    public bool ActivityEnabled(Activity page) => (uint)page < pages.Length && (EnabledPages >> (int)page & 1) != 0;

    public bool Shows(Activity page) => IsOpen && Current == page;

    public void Toggle(Activity page)
    {
        if (Shows(page)) CloseActivities();
        else if (ActivityEnabled(page)) OpenAt(page);
    }

    public void OpenActivities() => OpenAt(Activity.Hub);

    public void OpenAt(Activity page)
    {
        Hud.CloseMenu();
        // Drops the earlier subscriptions first; otherwise reopening would make each chat message
        // arrive twice.
        CloseActivities();
        activityChat = Game?.Chat;
        activityChat?.FeatureSignal += ActivitySignal;
        activityChat?.Line += ShowRefusal;
        OpenActivity(page);
    }

    public void OpenActivity(Activity page)
    {
        if (!ActivityEnabled(page)) return;
        Current = page;
        // Reset before Page.Open, because a request made there sets the waiting note, which a
        // later reset would wipe out.
        Ready = false;
        activityNote = "";
        Page.Open();
        DrawActivities();
    }

    public void Reopen() => OpenActivity(Current);

    public void CloseActivities()
    {
        Remove();
        activityChat?.FeatureSignal -= ActivitySignal;
        activityChat?.Line -= ShowRefusal;
        activityChat = null;
    }

    public void RequestActivity(string command)
    {
        lastRequest = Clock.Unscaled;
        Ready = false;
        // The time limit in Tick applies to the waiting note alone, so a command that could not be
        // sent shows its failure at once and never times out.
        Note(DotCommands.ActSay(command) ? Waiting : "ส่งคำขอไม่ได้");
    }

    public void Answered()
    {
        Ready = true;
        // Clears just the notes about waiting; a refusal or another message from the page stays
        // readable.
        if (activityNote == Waiting || activityNote == Page.NoAnswer) activityNote = "";
        Redraw();
    }

    /// <summary>More of the answer will follow.</summary>
    public void Unready() => Ready = false;

    public void Note(string text)
    {
        activityNote = text;
        Redraw();
    }

    public void Redraw() => activityDirty = true;

    public override void Build()
    {
        if (IsOpen) DrawActivities();
    }

    public override void Tick()
    {
        if (!IsOpen) return;
        if (WindowMover.TryTakeEscape(Overlay))
        {
            CloseActivities();
            return;
        }
        // Replacing the waiting note also ends this check, so the timeout is reported once for a
        // request. An answer that comes later is still accepted and clears it.
        if (!Ready && activityNote == Waiting && Clock.Unscaled - lastRequest > AnswerLimit) Note(Page.NoAnswer);
        Page.Tick();
        // Redrawing while a button is pressed would lose the click.
        if ((activityDirty || Page.Version != drawnVersion) && !Input.MouseHeld(0)) DrawActivities();
    }

    public override void Hide() => CloseActivities();

    public void ActivitySignal(string message)
    {
        // Signals that can't be parsed or are meant for another page change nothing.
        if (Marker.Parse(message) is { } marker && Page.TakeMarker(marker)) Redraw();
    }

    // The server says in plain words why it refuses a request. The notice in the middle of the screen lies under this window.
    private void ShowRefusal(ChatLine line)
    {
        // Operator lines count as a refusal only while an answer is outstanding; at other times
        // they would be unrelated announcements.
        if (!Ready && line.Class == ChatClass.Operator) Note(line.Text);
    }

    private void Remove()
    {
        Overlay?.Active = false;
        Overlay?.Destroy();
        Overlay = Panel = null;
    }

    private void DrawActivities()
    {
        Remove();
        // Comes before the dirty flag is cleared: Answered sets that flag, and clearing it
        // afterwards avoids a second drawing in the next Tick.
        if (!Ready && Page.NeedsNoAnswer) Answered();
        activityDirty = false;
        drawnVersion = Page.Version;
        Overlay = HudKit.Overlay(Layer, "activities", HudOrder.Window);
        HudKit.Dim(Overlay, "dim", 0.35f, CloseActivities);
        Panel = HudKit.Hang(Ui.ClassicPanel(Overlay, "activity panel").Rt, HudKit.Centre, 0, 0, 600, 568);
        // Shrinks the panel to leave 8 units on each side but never enlarges it: a root height of
        // 400 gives 384 / 568, about 0.68, if the width allows it.
        Panel.Scale = new Vector3(Math.Min(1, Math.Min((Root.Width - 16) / 600, (Root.Height - 16) / 568)));
        WindowMover.Window(Panel, "activities", 48);
        Ui.ArtBox(Panel, "landscape", "landscape", 6, 474, 588, 88);
        MenuSymbol.Heading(HudKit.Text(Panel, NameOf(Current), 29, Ui.Gold, TextAlign.MiddleLeft, new Rect(20, 10, 480, 48)), Page.Symbol);
        HudKit.Close(Panel, new Rect(536, 12, 44, 44), CloseActivities);
        Page.DrawWith(activityNote);
    }
}
