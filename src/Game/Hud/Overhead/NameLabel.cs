using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What all names of one frame depend on.</summary>
internal readonly record struct NameSurroundings(GameClient? Game, bool HeroInPkMode);

/// <summary>One name over a head. Most have nothing around them, so the extras are made when they are first needed.</summary>
internal sealed class NameLabel
{
    public static readonly Vector2 Foot = new(0.5f, 0), Size = new(360, 34);

    private const float LineHeight = 18, Covered = 0.12f, FadesPerSecond = 5;

    private readonly LocalizedLabel label;
    private readonly Group group;
    private NameExtras? extras;
    private string? source;

    public NameLabel(Node parent)
    {
        label = Ui.Outline(Ui.Label(parent, "", HudLayout.NameFontSize, ActorLabels.Color, TextAlign.LowerCenter), 1).Verbatim();
        Ui.Place(label.Rt, Vector2.Zero, Foot, Vector2.Zero, Size);
        group = label.Node.Add<Group>();
    }

    /// <summary>How far its owner is from the camera, squared.</summary>
    public float Distance { get; private set; }

    /// <summary>Around the letters, in canvas units.</summary>
    public Rect Letters { get; private set; }

    public int ShownInFrame { get; private set; }

    public float Rise => extras?.Rise ?? 0;

    public void Show(ActorBase actor, Color color, Vector2 place, float distance, NameTagLines? lines, in NameSurroundings surroundings)
    {
        if (!label.Node.Active) group.Alpha = 1;
        Distance = distance;
        ShownInFrame = Clock.Frame;
        label.Node.Active = true;
        if (source != actor.DisplayName)
        {
            source = actor.DisplayName;
            label.Text = actor is KindActor ? GameLanguage.Name(source) : source;
        }
        label.Rt.Anchored = place;
        if (lines != null) extras ??= new NameExtras(label);
        if (extras == null) label.Color = color;
        else extras.Show(lines, color, surroundings);
        var width = Math.Min(Size.X, label.PreferredWidth);
        Letters = new(place.X - width / 2, place.Y, width, LineHeight);
    }

    /// <summary>Fades it while somebody nearer has his name in the same place.</summary>
    public void Yield(bool covered)
    {
        var step = FadesPerSecond * Clock.UnscaledDelta;
        group.Alpha = covered ? Math.Max(Covered, group.Alpha - step) : Math.Min(1, group.Alpha + step);
    }

    public void Hide()
    {
        source = null;
        label.Node.Active = false;
        extras?.Hide();
    }

    /// <summary>Only the text counts, not the label's whole box.</summary>
    public bool Hits(Vector2 screen) =>
        label.Running
        && label.Rt.FromScreen(screen, out var at)
        && MathF.Abs(at.X) <= Math.Min(Size.X, label.PreferredWidth) / 2 + 3
        && at.Y >= -2
        && at.Y <= Math.Min(Size.Y, label.PreferredHeight) + 2;
}
