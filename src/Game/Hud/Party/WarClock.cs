/*
 * Follows the session's war phase and measures the time since it began. Tick passes the phase to
 * Enter, which on a change restarts the time and calls Build to draw what the new phase needs;
 * after that Tick just swaps banner and count and updates the number. WarLobby reads SecondsLeft
 * from here, so its countdown depends on this Tick running.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Counts the time of a party war's phases, and shows it over the fight with the start's and the result's banner.</summary>
internal sealed class WarClock(HudUxel hud) : HudPanel(hud)
{
    private const double BannerSeconds = 2;
    private const float CountTop = 92; // below the target's frame
    private const uint Loss = 0, Win = 1;

    private WarPhase phase;
    /// <summary>
    /// Clock.Unscaled when the phase was entered; the countdown and the banner's two seconds both
    /// run from it.
    /// </summary>
    private double since;
    private RectNode? layer, banner;
    private LocalizedLabel? count;
    private int shownSeconds;

    public int SecondsLeft
    {
        get
        {
            var lasts = phase switch { WarPhase.Ready => 10, WarPhase.Fight => 120, _ => 180 };
            // Cut to whole seconds and held at 0: a fight entered 30.5 seconds ago has 89 left.
            return (int)Math.Max(0, lasts - (Clock.Unscaled - since));
        }
    }

    public override void Build()
    {
        layer?.Destroy();
        layer = banner = null;
        count = null;
        // SecondsLeft is never negative, so -1 makes the next Tick write the new label.
        shownSeconds = -1;
        // Relies on the enum's order: phases below Ready draw nothing.
        if (phase < WarPhase.Ready) return;
        layer = Ui.Stretch(Ui.Node(Layer, "party war timer"));
        if (phase != WarPhase.Ready) DrawBanner(layer);
        if (phase != WarPhase.Result)
            count = HudKit.Outlined(layer, "", 26, Color.White, TextAlign.UpperCenter, new Rect(Root.Width / 2 - 120, CountTop, 240, 52));
    }

    public override void Tick()
    {
        var session = Game?.Dungeon;
        // Runs before War is read, so a phase it changes is picked up in the same Tick.
        session?.TickWar();
        Enter(session?.War ?? WarPhase.None);
        var bannerShown = banner != null && Clock.Unscaled - since < BannerSeconds;
        banner?.Active = bannerShown;
        if (count == null) return;
        count.Enabled = !bannerShown; // they share their place
        if (SecondsLeft == shownSeconds) return;
        shownSeconds = SecondsLeft;
        count.Text = $"{shownSeconds}";
    }

    public override void Hide() => Enter(WarPhase.None);

    private void Enter(WarPhase next)
    {
        // Without this, the time would restart on every Tick.
        if (next == phase) return;
        phase = next;
        since = Clock.Unscaled;
        Build();
    }

    private void DrawBanner(RectNode into)
    {
        var scale = SystemSheet.PcScale(Root);
        banner = Ui.Box(Ui.Node(into, "battle banner"), (Root.Width - 512 * scale) / 2, 32 * scale, 512 * scale, 128 * scale);
        // Any result but 0 or 1, or having no game, counts as a draw.
        var id = phase == WarPhase.Fight ? BackgroundCaptions.BattleBegins : Game?.Dungeon.WarResult switch
        {
            Win => BackgroundCaptions.BattleWon,
            Loss => BackgroundCaptions.BattleLost,
            _ => BackgroundCaptions.BattleDrawn,
        };
        var title = BackgroundCaptions.BattleTitle(banner, id);
        Ui.Stretch(title.Rt);
        title.BestFit = (10, Math.Max(10, (int)Math.Round(48 * scale)));
    }
}
