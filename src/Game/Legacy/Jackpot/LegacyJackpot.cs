/*
 * Runs the jackpot display of the HUD each tick. Tick hides the strip outside the world; otherwise
 * it empties the session's event queue through Tell, advances the counted amount and draws it
 * below the minimap. The amount keeps counting while no minimap is found, so the strip comes back
 * with the current value.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The jackpot's total below the minimap, and the news of its prizes.</summary>
public sealed class LegacyJackpot() : LegacyKit("Legacy jackpot", 6)
{
    private const int FirstPrize = 1093, PrizeLine = 1097; // numbered messages
    private const int WinnerEffect = 1034;

    private static LegacyJackpot? i;

    private readonly MinimapPlace minimap = new();
    private readonly CountUp amount = new();
    private JackpotStrip? strip;

    public static LegacyJackpot? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged(JackpotStrip.Document);

    public static bool StripShown => I is { strip.Shown: true };

    public static uint Drawn => I?.amount.Value ?? 0;

    public static LegacyJackpot Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static Rect MinimapBounds(RectNode canvas, RectNode map) => MinimapPlace.Bounds(canvas, map);

    public static void TestTotal(uint money) => Game?.Jackpot.SetTotal(money);

    /// <summary>Shows an amount below the minimap.</summary>
    internal void Build(Rect map, uint drawn) => (strip ??= JackpotStrip.In(Root.Rt))?.Show(map, drawn);

    protected override void Tick()
    {
        // Returning here leaves the events in their queue, so they are told once the hero is in
        // the world and the HUD is visible.
        if (!InWorld() || GameSystems.I is not { Visible: true, Game: { } game } hub)
        {
            strip?.Hide();
            return;
        }
        while (game.Jackpot.Events.TryDequeue(out var news)) Tell(hub, news);
        // The cap comes before the counting, so the drawn value can't outgrow the strip's nine
        // digits.
        amount.Advance(Math.Min(game.Jackpot.TotalMoney, JackpotStrip.Most), Clock.Unscaled);

        if (minimap.On(Root.Rt) is { } map) Build(map, amount.Value);
        else strip?.Hide();
    }

    private static void Tell(GameSystems hub, JackpotSession.Event news)
    {
        if (news.Kind == JackpotSession.EventKind.WinnerEffect)
        {
            hub.WorldView?.PlayEffectNum(news.UserId, WinnerEffect, 0);
            return;
        }
        // PrizeKind counts from 0, while the line shows it from 1: kind 2 takes message 1095 and
        // is shown as 3.
        var prize = ItemDb.Msg(FirstPrize + news.PrizeKind);
        GameMessages.Line(ChatClass.Jackpot, ItemDb.Msg(PrizeLine, prize, news.Name, news.PrizeKind + 1, GameText.Num(news.Money)));
    }
}
