namespace VQ.Game.Legacy;

/// <summary>A number that changes by its arrows and by the wheel, within the range that the document gives it.</summary>
/// <param name="Unit">What one step adds.</param>
/// <param name="RollsOver">Whether the first value follows the last one.</param>
internal readonly record struct BotStepper(int Min, int Max, int Unit, bool RollsOver)
{
    private const int LongRange = 200;

    public int StepsOfNotch => Max - Min > LongRange ? 10 : 1;

    public static void Draw(LegacyLayout layout, Node win, int node, Func<int> get, Action<int> set)
    {
        var range = Of(layout, node);
        var place = layout.Point(node);
        var box = Ui.Img(win, layout.Get(node, "ID") ?? "spin", Color.Clear, raycast: true).Rt;
        Ui.Box(box, place.X, place.Y, place.Width, place.Height);
        layout.Picture(box, layout.Get(node, "BASICIMAGE"), 0, 0, "field");
        var value = LegacyLayout.Label(box, $"{get()}", 0, 0, place.Width - 10, place.Height, Color.White);
        value.Align = TextAlign.MiddleCenter;
        foreach (var (i, button) in layout.Children(node, "BTN").Index()) layout.Button(box, button, () => Step(i == 0 ? 1 : -1));
        box.Add<LegacyKit.Wheel>().Scroll = rows => Step(-Math.Sign(rows) * range.StepsOfNotch);

        void Step(int steps)
        {
            var next = range.Next(get(), steps);
            if (next != get()) set(next);
        }
    }

    /// <summary>The value after some steps. A value outside the range can only move towards the range.</summary>
    public int Next(int current, int steps)
    {
        var next = current + steps * Unit;
        if (RollsOver) return next > Max ? Min : next < Min ? Max : next;
        return Math.Clamp(next, Math.Min(Min, current), Math.Max(Max, current));
    }

    private static BotStepper Of(LegacyLayout layout, int node)
    {
        var (min, max) = layout.Nums(node, "SPINMINMAX") is [var least, var most, ..] ? ((int)least, (int)most) : (0, 99);
        return new(min, max, Math.Max(1, (int)layout.Num(node, "SPINUNIT", 1)), layout.Get(node, "SPINROLLOVER") == "1");
    }
}
