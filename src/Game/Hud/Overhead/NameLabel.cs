using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What all names of one frame depend on.</summary>
internal readonly record struct NameSurroundings(GameClient? Game, bool HeroInPkMode);

/// <summary>Where letters are, in canvas units: the middle of their foot, half their width, and how high they reach.</summary>
internal readonly record struct NameLine(float X, float Y, float Half, float Height = NameLine.Letters)
{
    public const float Letters = 18;

    public bool Touches(in NameLine other) =>
        MathF.Abs(other.X - X) < other.Half + Half && Y < other.Y + other.Height && other.Y < Y + Height;
}

/// <summary>One name over a head. Most have nothing around them, so the extras are made when they are first needed.</summary>
internal sealed class NameLabel
{
    public static readonly Vector2 Foot = new(0.5f, 0), Size = new(360, 34);

    private const float FadesPerSecond = 5;

    private readonly LocalizedLabel label;
    private readonly Group group;
    private NameExtras? extras;
    private string? source;
    private float distance;     // to the camera, squared

    public NameLabel(Node parent)
    {
        label = Ui.Outline(Ui.Label(parent, "", HudLayout.NameFontSize, ActorLabels.Color, TextAlign.LowerCenter), 1).Verbatim();
        Ui.Place(label.Rt, Vector2.Zero, Foot, Vector2.Zero, Size);
        group = label.Node.Add<Group>();
    }

    /// <summary>The label with the lowest rank is shown first. A covered one gets 20% more, or two close ones would flicker.</summary>
    public float Rank => Covered ? distance * 1.2f : distance;

    /// <summary>The name of a nearer actor is in the same place.</summary>
    public bool Covered { get; set; }

    /// <summary>A covered name counts as wider, so that it reappears only when it is well clear.</summary>
    public NameLine Line =>
        new(label.Rt.Anchored.X, label.Rt.Anchored.Y, Math.Min(Size.X, label.PreferredWidth) / 2 + (Covered ? 6 : 0));

    public bool Bare => extras is null or { Rise: 0, Left: 0, Right: 0 };

    /// <summary>The area of the name with the marks beside it.</summary>
    public NameLine WithMarks
    {
        get
        {
            var half = Line.Half;
            var left = Math.Max(half, extras!.Left);
            var right = Math.Max(half, extras.Right);
            return new(label.Rt.Anchored.X + (right - left) / 2, label.Rt.Anchored.Y, (left + right) / 2 + Clearance);
        }
    }

    /// <summary>The lines above the name.</summary>
    public NameLine Above =>
        new(label.Rt.Anchored.X, label.Rt.Anchored.Y + NameLine.Letters, extras!.Rise > 0 ? extras.Half + Clearance : 0, extras.Rise);

    /// <summary>The titles and marks around the name would cover other names.</summary>
    public bool Crowded { get; set; }

    public int ShownInFrame { get; private set; }

    private float Clearance => Crowded ? 6 : 0;

    public float Rise => extras?.Rise ?? 0;

    public void Show(
        ActorBase actor, Color color, Vector2 place, float distanceSquared, NameTagLines? lines, in NameSurroundings surroundings)
    {
        if (!label.Node.Active)
        {
            group.Alpha = 1;
            Covered = Crowded = false;
        }
        distance = distanceSquared;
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
    }

    /// <summary>Fades the name, and what is around it, in or out by one step.</summary>
    public void Fade()
    {
        Fade(group, Covered);
        if (extras != null) Fade(extras.Around, Crowded);
    }

    public void Hide()
    {
        source = null;
        label.Node.Active = false;
        extras?.Hide();
    }

    /// <summary>Fades a group out by one step while something nearer covers it, and in otherwise.</summary>
    public static void Fade(Group group, bool away)
    {
        var wanted = away ? 0 : 1;
        if (group.Alpha == wanted) return;
        var step = FadesPerSecond * Clock.UnscaledDelta;
        group.Alpha = Math.Clamp(group.Alpha + (away ? -step : step), 0, 1);
    }

    /// <summary>Only the text counts, not the label's whole box.</summary>
    public bool Hits(Vector2 screen) =>
        label.Running
        && label.Rt.FromScreen(screen, out var at)
        && MathF.Abs(at.X) <= Math.Min(Size.X, label.PreferredWidth) / 2 + 3
        && at.Y >= -2
        && at.Y <= Math.Min(Size.Y, label.PreferredHeight) + 2;
}
