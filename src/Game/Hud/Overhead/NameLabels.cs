using System.Runtime.InteropServices;
using VQ.Actors;
using VQ.Game.Legacy;
using VQ.Game.Sync;

namespace VQ.Game.Hud;

/// <summary>The names above all actors. Labels of actors who are out of sight are kept in a pool.</summary>
internal sealed class NameLabels(HudUxel hud) : HudPanel(hud)
{
    private const float Beside = 100, Above = 50;       // how far outside the screen, in pixels, a name may hang
    private const int FramesBetweenLooks = 5;           // between checks for names that overlap

    private readonly Dictionary<ActorBase, NameLabel> labels = [];
    private readonly Stack<NameLabel> idle = new();
    private readonly List<NameLabel> byRank = [];
    private readonly List<NameLine> readable = [];
    private readonly Dictionary<ActorBase, NameStyle> styles = [];
    private readonly Dictionary<ActorBase, NameTagLines> tags = [];
    private RectNode node = null!;
    private int looks;

    public bool Hits(ActorBase actor, Vector2 screen) => labels.TryGetValue(actor, out var label) && label.Hits(screen);

    /// <summary>How far the lines for titles, spouse and master reach above the actor's name, in pixels.</summary>
    public float RiseOver(ActorBase actor) => labels.TryGetValue(actor, out var label) ? label.Rise * Root.Canvas.Factor : 0;

    public override void Build()
    {
        labels.Clear();
        idle.Clear();
        node = HudKit.Overlay(Layer, "name labels", HudOrder.Overhead);
    }

    public override void Late()
    {
        if (Hud.World is { } world)
        {
            world.NameStyles(styles);
            world.NameTags(tags);
        }
        var shown = Camera.Main is { } camera ? ShowAll(camera) : 0;
        if (shown != labels.Count) ReleaseUnseen();
    }

    // References to the actors would keep a whole map in memory.
    public override void Hide()
    {
        styles.Clear();
        tags.Clear();
        foreach (var label in node.Children.ToArray()) label.Destroy();
        labels.Clear();
        idle.Clear();
    }

    private int ShowAll(Camera camera)
    {
        var eye = camera.Node.WorldPosition;
        var factor = Root.Canvas.Factor;
        var surroundings = new NameSurroundings(Game, HudUxel.HeroPkMode);
        byRank.Clear();
        for (var i = ActorLabels.Actors.Count - 1; i >= 0; i--)
        {
            var actor = ActorLabels.Actors[i];
            if (!actor.Alive) ActorLabels.Remove(actor);
            if (!actor.Running || actor.DisplayName.Length == 0) continue;
            if (!styles.TryGetValue(actor, out var style)) style = NameStyle.Shown(ActorLabels.Color);
            if (!style.Show) continue;
            var distance = Vector3.DistanceSquared(actor.LabelPlace, eye);
            if (distance > ActorLabels.MaxDistanceM * ActorLabels.MaxDistanceM || ScreenPlace(actor, camera) is not { } place) continue;

            if (!labels.TryGetValue(actor, out var label)) labels[actor] = label = idle.TryPop(out var used) ? used : new NameLabel(node);
            label.Show(actor, style.Color, place / factor, distance, tags.GetValueOrDefault(actor), surroundings);
            byRank.Add(label);
        }
        if (looks++ % FramesBetweenLooks == 0) FindCovered();
        foreach (var label in byRank) label.Fade();
        return byRank.Count;
    }

    // Where names overlap, only the nearest is shown. Stall titles are drawn over all names.
    private void FindCovered()
    {
        byRank.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        readable.Clear();
        LegacyStall.AddTitleAreas(readable);
        var titles = readable.Count;
        foreach (var label in byRank)
        {
            var line = label.Line;
            label.Covered = Covers(line);
            if (!label.Covered) readable.Add(line);
        }
        FindCrowded(titles);
    }

    /// <summary>Shows titles and marks where they cover no names, and no titles and marks of nearer actors.</summary>
    /// <param name="namesFrom">Index of the first name in <see cref="readable"/>, after the stall titles.</param>
    private void FindCrowded(int namesFrom)
    {
        var own = namesFrom - 1;
        foreach (var label in byRank)
        {
            if (label.Covered) continue;
            own++;
            if (label.Bare) continue;
            label.Crowded = Covers(label.WithMarks, except: own) || Covers(label.Above);
            if (label.Crowded) continue;
            readable[own] = label.WithMarks;
            readable.Add(label.Above);
        }
    }

    private bool Covers(in NameLine line, int except = -1)
    {
        var lines = CollectionsMarshal.AsSpan(readable);
        for (var i = 0; i < lines.Length; i++)
            if (i != except && lines[i].Touches(line)) return true;
        return false;
    }

    private static Vector2? ScreenPlace(ActorBase actor, Camera camera)
    {
        var at = camera.ToScreen(actor.LabelPlace);
        var visible = at.Z > 0 && at.X >= -Beside && at.X <= Screen.Width + Beside && at.Y >= -Above && at.Y <= Screen.Height + Above;
        return visible ? at.AsVector2() : null;
    }

    private void ReleaseUnseen()
    {
        foreach (var (actor, label) in labels)
        {
            if (label.ShownInFrame == Clock.Frame) continue;
            labels.Remove(actor);
            Release(label);
        }
    }

    private void Release(NameLabel label)
    {
        label.Hide();
        idle.Push(label);
    }
}
