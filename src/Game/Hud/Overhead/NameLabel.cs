using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What all names of one frame depend on.</summary>
internal readonly record struct NameSurroundings(GameClient? Game, bool HeroInPkMode);

/// <summary>Where a name's letters are, in canvas units: the middle of their foot, and half their width.</summary>
internal readonly record struct NameLine(float X, float Y, float Half)
{
    public const float Height = 18;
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

    /// <summary>The lower, the more it is to be read. Two that are as good as level keep their parts, or both would flicker.</summary>
    public float Rank => Covered ? distance * 1.2f : distance;

    /// <summary>Somebody nearer has his name in the same place.</summary>
    public bool Covered { get; set; }

    /// <summary>What is covered comes back when it is well clear.</summary>
    public NameLine Line =>
        new(label.Rt.Anchored.X, label.Rt.Anchored.Y, Math.Min(Size.X, label.PreferredWidth) / 2 + (Covered ? 6 : 0));

    public int ShownInFrame { get; private set; }

    public float Rise => extras?.Rise ?? 0;

    public void Show(
        ActorBase actor, Color color, Vector2 place, float distanceSquared, NameTagLines? lines, in NameSurroundings surroundings)
    {
        if (!label.Node.Active)
        {
            group.Alpha = 1;
            Covered = false;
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

    /// <summary>A step towards being seen, or not.</summary>
    public void Fade()
    {
        var wanted = Covered ? 0 : 1;
        if (group.Alpha == wanted) return;
        var step = FadesPerSecond * Clock.UnscaledDelta;
        group.Alpha = Math.Clamp(group.Alpha + (Covered ? -step : step), 0, 1);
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
