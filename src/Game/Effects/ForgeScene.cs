/*
 * Puts a forge panel on a UI root of its own, animates a smith over the item, and then shows
 * whether the craft succeeded. Open closes the scene held in the static active field, subscribes
 * the new one to the session and starts Play, the coroutine that runs the sequence. The result
 * comes from outside it, through the session's event or Resolve, and waits in the outcome field
 * until Play polls it. Play finishes by calling Close, which can also end the scene early.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Flow;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Effects;

/// <summary>Shows a smith who hammers at the item while the server decides a craft, then the result. Clicks pass through it.</summary>
public sealed class ForgeScene : Component
{
    private const float Width = 320, Height = 278;
    private const int Order = 15;
    private const int Columns = 4, Frames = Columns * Columns; // of the smith's sheet
    private const double BlowSeconds = 1.5, LeastSeconds = 3, VerdictSeconds = 2.5;

    private static ForgeScene? active;

    private CraftSession? mix;
    private bool? outcome;

    /// <param name="mix">The session that reports the result; without one, <see cref="Resolve"/> must be called.</param>
    public static void Open(int item, CraftSession? mix)
    {
        Close();
        var root = Ui.CreateRoot("Forge presentation", Order);
        var scene = active = root.Go.Add<ForgeScene>();
        scene.mix = mix;
        mix?.MixResolved += scene.SetOutcome;
        scene.Start(scene.Play(root, item));
    }

    public static void Close()
    {
        // Clearing active first makes a second Close do nothing and a late Resolve have no effect.
        if (active is not { } scene) return;
        active = null;
        // The handler comes off before the node is checked, so the session lets go of the scene
        // even if its node is already gone.
        scene.mix?.MixResolved -= scene.SetOutcome;
        if (!scene.Node.Alive) return;
        scene.Node.Active = false;
        scene.Node.Destroy();
    }

    public static void Resolve(bool success) => active?.SetOutcome(success);

    private static RectNode Panel(Ui.Root root)
    {
        var panel = Ui.Img(root.Rt, "forge", Color.Bytes(19, 29, 41, 246)).Rt;
        Ui.Place(panel, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(Width, Height));
        Ui.Box(Ui.Node(panel, "furnace glow"), 14, 15, 292, 215).Add<LanternGlow>().TakesHits = false;
        var trim = Ui.Stretch(Ui.Node(panel, "forge trim"), 2, 2, 2, 2).Add<TrainingActiveBorder>();
        trim.RimColor = Color.Bytes(197, 145, 73);
        trim.TakesHits = false;
        return panel;
    }

    // Only a strip stays, below the hero: an empty panel would hide the hero's gesture.
    private static void LeaveVerdict(RectNode panel, LocalizedLabel caption)
    {
        const float tall = 52, below = 172;
        // Found by the name that Panel gives it, so the two strings must change together.
        panel.Find("furnace glow")!.Active = false;
        Ui.Place(panel, new Vector2(0.5f), new Vector2(0.5f), new Vector2(0, -below), new Vector2(Width, tall));
        Ui.Stretch(caption.Rt, 4, 4, 4, 4);
    }

    // A texel is left out on every side, so that no neighbour shows.
    private static Rect FrameAt(double seconds, Texture sheet)
    {
        const float Cell = 1f / Columns;
        // At 0.5 s this is frame 5: row 1, column 1. Rows count from the top of the sheet but V
        // from the bottom, so row 1 starts at (4 - 1 - 1) / 4 = 0.5.
        var (row, column) = Math.DivRem((int)(seconds * Frames / BlowSeconds) % Frames, Columns);
        var texel = new Vector2(1f / sheet.Width, 1f / sheet.Height);
        return new(column * Cell + texel.X, (Columns - 1 - row) * Cell + texel.Y, Cell - 2 * texel.X, Cell - 2 * texel.Y);
    }

    private void SetOutcome(bool success) => outcome = success;

    private IEnumerator Play(Ui.Root root, int item)
    {
        var panel = Panel(root);
        var performer = Ui.Box(Ui.Node(panel, "performer"), 48, 2, 224, 224).Add<RawImage>();
        performer.TakesHits = false;
        performer.Picture = Resources.Texture("ForgeSmithStrike");
        performer.Enabled = performer.Picture != null;
        var workpiece = ItemPicture.Of(panel, "workpiece", item);
        Ui.Box(workpiece.Rt, 184, 134, 42, 28);
        var working = $"{(mix != null ? "กำลังหลอม" : "กำลังตี")} {GameText.ItemName(item)}";
        var caption = CraftWidgets.Text(panel, working, 4, 228, 312, 44, 17, Ui.TextMain, TextAlign.MiddleCenter);

        var start = Clock.Unscaled;
        // Without a result the hammering lasts as long as the craft is busy; with one, until 3 s
        // after the start. A result at 1 s is thus held back for 2 s, while one at 5 s ends the
        // loop at the next check. The check follows the yield, so one frame is shown in either
        // case.
        do
        {
            if (performer.Picture is { } sheet) performer.Uv = FrameAt(Clock.Unscaled - start, sheet);
            yield return null;
        }
        while (outcome == null ? LegacyKit.Game is { Craft.Busy: true } : Clock.Unscaled - start < LeastSeconds);

        // A refused request has no result.
        if (outcome is { } success)
        {
            performer.Enabled = workpiece.Node.Active = false;
            LeaveVerdict(panel, caption);
            if (GameFlow.I?.World?.HeroAvatar is { Dead: false } hero)
                hero.PlayMotionIndex(success ? PlayerMotions.SocietyHappy : PlayerMotions.SocietySad, loop: false, speed: 1);
            caption.Text = (mix != null ? "หลอม" : "ตีบวก") + (success ? "สำเร็จ" : "ไม่สำเร็จ");
            var end = Clock.Unscaled + VerdictSeconds;
            while (Clock.Unscaled < end) yield return null;
        }
        Close();
    }
}
