/*
 * Draws the thirty days as tiles and claims the current one, by its tile or by the main button.
 * CIST brings the status and answers the request, while each CIRD brings one day's reward. Status
 * starts with the number of days claimed, then whether one can be claimed now, then whether the
 * monthly card is active. ClaimableDay turns the first two into a day and is static because
 * CheckInBadge uses the same rule for its glow.
 */
using VQ.Game.Effects;
using VQ.Game.Windows;

namespace VQ.Game.Hud;

/// <summary>Thirty days of rewards, one of which can be claimed each day.</summary>
internal sealed class CheckInPage(ActivityWindow window) : ActivityPage(window)
{
    private const int Days = 30, Columns = 5;

    /// <summary>
    /// Indexed by the day itself, so entry 0 stays unused. A day without a CIRD keeps the default
    /// value, which reads as no reward.
    /// </summary>
    private readonly Reward[] rewards = new Reward[Days + 1];
    private int[] status = [];

    public override MenuSymbol.Shape Symbol => MenuSymbol.Shape.Calendar;

    public override int Version => ItemIcons.Version;

    /// <summary>0 while no day can be claimed.</summary>
    private int Today => Ready ? ClaimableDay(status) : 0;

    /// <returns>0 for none. After the thirtieth day the first comes again.</returns>
    public static int ClaimableDay(int[] status) => status is [>= 0 and <= Days and var claimed, not 0, ..] ? claimed % Days + 1 : 0;

    public override void Open()
    {
        status = [];
        Array.Clear(rewards);
        Window.RequestActivity(".ci");
    }

    public override bool TakeMarker(Marker m)
    {
        switch (m.Tag)
        {
            case "CIST" when m.Fields.Length > 3:
                status = m.Ints;
                return Answered();
            // The range check comes before the indexing below, so a day outside 1 to 30 is not
            // stored.
            case "CIRD" when m.Fields.Length >= 4 && m[0] is >= 1 and <= Days:
                rewards[m[0]] = new(m[1], m[2], m[3]);
                return true;
            // Only tells the player. The stamps follow status, which changes with the next CIST.
            case "CIRW":
                Window.Note($"รับรางวัลเรียบร้อย! (วันที่ {m[0]})");
                return true;
            default:
                return m.Tag is "CICA" or "CICD";
        }
    }

    protected override void Draw()
    {
        // With 12 days claimed, days 1 to 12 are stamped. With 30 claimed and a new claim open,
        // ClaimableDay gives 1: the round begins again, so no tile is stamped. With 30 claimed and
        // none open, all stay stamped.
        var claimed = status.Length < 2 || ClaimableDay(status) == 1 ? 0 : status[0];
        for (var day = 1; day <= Days; day++) AddTile(day, day <= claimed);
        if (status.Length > 2) Caption(CardLine(status[2] != 0), Left, 388, Wide, 22, 15);
        // A status that has not arrived does not match, so the button then keeps its usual label,
        // though When gets false.
        var claim = status is [_, 0, ..] ? "รับรางวัลวันนี้แล้ว" : "รับรางวัลวันนี้";
        Button(claim, 120, 410, 360, 42, When(Today != 0, Request(".ci claim")), main: true);
    }

    private string CardLine(bool active) => !active ? "การ์ดรายเดือน: ยังไม่เปิดใช้ (มีขายในมอล)"
        : "การ์ดรายเดือน: ใช้งานอยู่" + (Feed.CardDaily >= 1 ? $" · รับ {Feed.CardDaily} โกลด์ทุกวันตอนเข้าเกม" : "");

    private static void Stamp(RectNode tile, int day, Reward reward)
    {
        // The day's number fills the top 16 units and the reward starts at 35, which leaves the
        // stamp the space from 20 to 35 between them.
        HudKit.Text(tile, $"{day}", 14, Ui.TextMain, TextAlign.MiddleCenter, new Rect(42, 0, 62, 16));
        HudKit.Text(tile, reward.Short, 14, Ui.TextDim, TextAlign.MiddleCenter, new Rect(41, 35, 64, 16));
        var stamp = Ui.Box(Ui.Img(tile, "claimed stamp", Ui.Gold, roundedSprite: true).Rt, 42, 20, 53, 15);
        stamp.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(7));
        // Inset by 1 on each side, so that the gold beneath shows as a border.
        var ink = Ui.Stretch(Ui.Img(stamp, "red ink", Color.Bytes(108, 30, 25), roundedSprite: true).Rt, 1, 1, 1, 1);
        HudKit.Text(ink, "CLAIMED", 11, Ui.Gold, TextAlign.MiddleCenter, new Rect(1, 0, 49, 13));
    }

    private void AddTile(int day, bool claimed)
    {
        // Days count from 1, tiles from 0: day 13 gives 12 / 5, so row 2 and column 2.
        var (row, column) = Math.DivRem(day - 1, Columns);
        var reward = rewards[day];
        var face = Ui.Field(Panel, $"day {day}", raycast: true);
        var tile = Ui.Box(face.Rt, Left + column * 112, 70 + row * 53, 108, 52);
        tile.Add<Button>().Clicked += () => Choose(day);
        var pictured = reward.Item > 0 && ItemIcons.HasPicture(reward.Item);
        if (pictured) HudKit.Box(ItemPicture.Of(tile, "reward icon", reward.Item).Rt, new Rect(4, 7, 38, 38));
        // Added before the return for claimed days, so that their rewards can still be looked up.
        if (reward.Item > 0) tile.Add<RewardHover>().Show(Window.Overlay!, reward.Item, reward.Count);
        if (claimed)
        {
            Stamp(tile, day, reward);
            return;
        }
        var today = day == Today;
        var label = Ui.Label(tile, $"{day}{(today ? " วันนี้" : "")}\n{reward.Short}", 16, today
            ? Ui.Gold : Ui.TextMain, TextAlign.MiddleCenter);
        // With a picture the label starts at 44, clear of the icon that ends at 42.
        Ui.Stretch(label.Rt, pictured ? 44 : 3, 1, 3, 1);
        label.BestFit = (9, 16);
        if (today) CheckInOrb.Attach(tile);
    }

    private void Choose(int day)
    {
        Window.Note($"วันที่ {day}: {rewards[day].Full}");
        // Today is worked out at the click, not at the drawing. It is 0 while nothing can be
        // claimed, which matches no tile, so other days only show their note.
        if (day == Today) Window.RequestActivity(".ci claim");
    }

    private readonly record struct Reward(int Item, int Count, int Points)
    {
        public string Short => Join(" ", $"×{Count}", $"P{Points}");

        public string Full => Item <= 0 && Points <= 0 ? "ไม่มีรางวัล" : Join(" · ", $"{ItemDb.Name(Item)} ×{Count}", $"พ้อยท์ {Points}");

        /// <summary>
        /// Both texts are built before this choice, so ItemDb.Name also runs for a reward of points
        /// alone. Two items and 10 points give "×2 P10" as the short form.
        /// </summary>
        private string Join(string gap, string item, string points) =>
            (Item > 0, Points > 0) switch { (true, true) => item + gap + points, (true, _) => item, (_, true) => points, _ => "" };
    }
}
