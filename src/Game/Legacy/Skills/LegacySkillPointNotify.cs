/*
 * Shows a notice with a single button and runs the caller's callback when that is pressed. Open
 * checks the content, creates the one instance if needed and hands the callback to the nested
 * Notice, which is the window itself. Leaving the world or calling Close hides the notice without
 * running the callback.
 */
namespace VQ.Game.Legacy;

/// <summary>Tells that a ticket's points may now be moved between abilities. Its one button begins that.</summary>
public sealed class LegacySkillPointNotify : LegacyKit
{
    private const string Document = "Skillpointop";

    private static LegacySkillPointNotify? i;

    private readonly Notice notice;

    public LegacySkillPointNotify() : base("Legacy skill point notify", WindowOrder) => notice = new Notice(this);

    public static LegacySkillPointNotify? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged(Document);

    public static bool IsOpen => I is { notice.Open: true };

    public static LegacySkillPointNotify Get() => GetOrCreate(ref i);

    /// <returns>False when it can't be shown.</returns>
    public static bool Open(Action? onStart) => Available && Get().notice.Offer(onStart);

    public static void Close() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
    }

    private sealed class Notice(LegacyKit kit) : LegacyWindow(kit)
    {
        private const int Granted = 735, HowTo = 736; // messages

        private Action? start;

        protected override string Document => LegacySkillPointNotify.Document;

        public bool Offer(Action? onStart)
        {
            // Replaces the callback even if the notice is already open, so the latest caller's is
            // the one that runs. Null is allowed; the button then only closes.
            start = onStart;
            Kit.ToFront(); // it may have been open behind the bag
            return Show();
        }

        protected override RectNode Build(LegacyLayout layout)
        {
            var win = Kit.Frame(layout, "SK_POINTNOTIFYDLG");
            Statics(layout, win);
            Area(layout, win, layout.Control("SK_INFOTEXT1"), ItemDb.Msg(Granted));
            Area(layout, win, layout.Control("SK_INFOTEXT2"), ItemDb.Msg(HowTo));
            Btn(layout, win, "SK_STARTBTN", Start);
            return win;
        }

        private void Start()
        {
            // Hidden before the callback runs, so that a callback which offers the notice again
            // doesn't have it closed straight afterwards.
            Hide();
            start?.Invoke();
        }
    }
}
