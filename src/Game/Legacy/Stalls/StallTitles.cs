using VQ.Actors;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>
/// The title over each player who keeps a stall. A click on it asks to visit. Of those that lie on one another the nearest is shown.
/// </summary>
public sealed class StallTitles
{
    private const float Beside = 100, Above = 50; // pixels outside the screen
    private const float Lift = 30; // over the head, clear of the name

    private readonly Ui.Root root = Ui.CreateRoot("Stall titles", HudOrder.Balloons); // over the names of those further away
    private readonly Dictionary<uint, Tip> tips = [];
    private readonly List<Tip> byRank = [];

    public int Count => tips.Count;

    public int Faces => tips.Values.Sum(tip => tip.Faces);

    /// <summary>Call it once a frame, after the camera has moved. Without a session all titles are removed.</summary>
    public void Place(StallSession? stalls, WorldSync? world)
    {
        root.Refresh();
        if (stalls != null && world != null && Camera.Main is { } camera)
            foreach (var (owner, title) in stalls.Nearby)
                if (world.StallActor(owner) is { } actor && OverHead(actor, camera) is { } at)
                    TipOf(owner).Show(title, at / root.Canvas.Factor, Vector3.Distance(actor.LabelPlace, camera.Node.WorldPosition));

        foreach (var (owner, tip) in tips)
        {
            if (tip.ShownInFrame == Clock.Frame) continue;
            tip.Destroy();
            tips.Remove(owner);
        }
        FadeCovered();
    }

    /// <summary>Adds the areas of the titles that are shown.</summary>
    internal void AddAreas(List<NameLine> areas)
    {
        foreach (var tip in byRank)
            if (!tip.Covered) areas.Add(tip.Area);
    }

    private void FadeCovered()
    {
        byRank.Clear();
        byRank.AddRange(tips.Values);
        byRank.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        for (var i = 0; i < byRank.Count; i++)
        {
            var covered = false;
            for (var nearer = 0; nearer < i && !covered; nearer++) covered = !byRank[nearer].Covered && byRank[nearer].Overlaps(byRank[i]);
            byRank[i].Fade(covered);
        }
    }

    private static Vector2? OverHead(ActorBase actor, Camera camera)
    {
        if (!actor.Node.ActiveInHierarchy) return null;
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
        private readonly Group group;
        private string? title;
        private float distance;     // to the camera, in metres

        public Tip(Node parent, uint owner)
        {
            box = Ui.Img(parent, $"stall title {owner}", Color.Bytes(0, 0, 0, 220), raycast: true).Rt;
            Ui.Place(box, Vector2.Zero, new Vector2(0.5f, 0), Vector2.Zero, Vector2.Zero);
            box.Add<LegacyKit.Click>().OnClick = _ => Visit(owner);
            label = Ui.Label(box, "", 14, Color.Bytes(60, 255, 100), TextAlign.MiddleCenter, wrap: true).Verbatim();
            Ui.Stretch(label.Rt, 6, 2, 6, 2);
            EmojiText.On(label);
            group = box.Add<Group>();
        }

        public bool Covered { get; private set; }

        /// <summary>The lowest is shown. A covered title ranks as further away, or two at nearly the same distance would flicker.</summary>
        public float Rank => Covered ? distance * 1.1f : distance;

        public int ShownInFrame { get; private set; }

        internal NameLine Area => new(box.Anchored.X, box.Anchored.Y, box.SizeDelta.X / 2, box.SizeDelta.Y);

        public int Faces => EmojiText.On(label)!.Shown;

        public void Show(string text, Vector2 head, float metres)
        {
            ShownInFrame = Clock.Frame;
            distance = metres;
            box.Anchored = head + new Vector2(0, Lift);
            if (text == title) return;
            title = text;
            label.Text = text[..Math.Min(text.Length, Longest)].TrimEnd();
            var width = Math.Min(Widest, label.PreferredWidth + 14);
            box.SizeDelta = new Vector2(width, Math.Max(20, Ui.TextHeight(label, width - 12) + 6));
        }

        public bool Overlaps(Tip other)
        {
            var (away, size) = (Vector2.Abs(box.Anchored - other.box.Anchored), (box.SizeDelta + other.box.SizeDelta) / 2);
            return away.X < size.X && away.Y < size.Y;
        }

        public void Fade(bool covered)
        {
            Covered = covered;
            group.BlocksHits = !covered;
            NameLabel.Fade(group, covered);
        }

        public void Destroy() => box.Destroy();

        private static void Visit(uint owner)
        {
            if (StallKit.Session is { } stall && owner != stall.HeroId && !LegacyStall.KindSelectOpen) stall.Enter(owner);
        }
    }
}
