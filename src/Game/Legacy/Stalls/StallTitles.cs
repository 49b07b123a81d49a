using VQ.Actors;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The title over each player who keeps a stall. A click on it asks to visit.</summary>
public sealed class StallTitles
{
    private const float Beside = 100, Above = 50; // pixels outside the screen
    private const float Lift = 30; // over the head, clear of the name

    private readonly Ui.Root root = Ui.CreateRoot("Stall titles", HudOrder.Overhead);
    private readonly Dictionary<uint, Tip> tips = [];

    public int Count => tips.Count;

    public int Faces => tips.Values.Sum(tip => tip.Faces);

    /// <summary>Once a frame, after the camera has moved. Without a session every title goes.</summary>
    public void Place(StallSession? stalls, WorldSync? world)
    {
        root.Refresh();
        if (stalls != null && world != null && Camera.Main is { } camera)
            foreach (var (owner, title) in stalls.Nearby)
                if (OverHead(world.StallActor(owner), camera) is { } at) TipOf(owner).Show(title, at / root.Canvas.Factor);

        foreach (var (owner, tip) in tips)
        {
            if (tip.ShownInFrame == Clock.Frame) continue;
            tip.Destroy();
            tips.Remove(owner);
        }
    }

    private static Vector2? OverHead(ActorBase? actor, Camera camera)
    {
        if (actor is not { Node.ActiveInTree: true }) return null;
        var at = camera.ToScreen(actor.LabelPlace);
        var seen = at.Z > 0 && at.X >= -Beside && at.X <= Screen.Width + Beside && at.Y >= -Above && at.Y <= Screen.Height + Above;
        return seen ? new Vector2(at.X, at.Y + (HudUxel.Live?.RiseOverName(actor) ?? 0)) : null;
    }

    private Tip TipOf(uint owner) => tips.TryGetValue(owner, out var tip) ? tip : tips[owner] = new Tip(root.Rt, owner);

    private sealed class Tip
    {
        private const int Longest = 30; // characters
        private const float Widest = 220;

        private readonly RectNode box;
        private readonly LocalizedLabel label;
        private string? title;

        public Tip(Node parent, uint owner)
        {
            box = Ui.Img(parent, $"stall title {owner}", Color.Bytes(0, 0, 0, 220), raycast: true).Rt;
            Ui.Place(box, Vector2.Zero, new Vector2(0.5f, 0), Vector2.Zero, Vector2.Zero);
            box.Add<LegacyKit.Click>().OnClick = _ => Visit(owner);
            label = Ui.Label(box, "", 14, Color.Bytes(60, 255, 100), TextAlign.MiddleCenter, wrap: true).Verbatim();
            Ui.Stretch(label.Rt, 6, 2, 6, 2);
            EmojiText.On(label);
        }

        public int ShownInFrame { get; private set; }

        public int Faces => EmojiText.On(label)!.Shown;

        public void Show(string text, Vector2 head)
        {
            ShownInFrame = Clock.Frame;
            box.Anchored = head + new Vector2(0, Lift);
            if (text == title) return;
            title = text;
            label.Text = text[..Math.Min(text.Length, Longest)].TrimEnd();
            var width = Math.Min(Widest, label.PreferredWidth + 14);
            box.SizeDelta = new Vector2(width, Math.Max(20, Ui.TextHeight(label, width - 12) + 6));
        }

        public void Destroy() => box.Destroy();

        private static void Visit(uint owner)
        {
            if (StallKit.Session is { } stall && owner != stall.HeroId && !LegacyStall.KindSelectOpen) stall.Enter(owner);
        }
    }
}
