using System.Diagnostics.CodeAnalysis;

namespace VQ.Actors;

/// <summary>The actors that have a name above their heads, and how the names look. The HUD replaces these labels with its own.</summary>
public static class ActorLabels
{
    public const float FontSize = 14, MaxDistanceM = 120;

    private static readonly List<ActorBase> actors = [];

    /// <summary>The interface's, unless it is set.</summary>
    [AllowNull]
    public static Font Font
    {
        get => field ?? Ui.Font;
        set;
    }

    /// <summary>Whether <see cref="ActorLabelDrawer"/> draws them.</summary>
    public static bool Enabled { get; set; } = true;

    public static Color Color { get; set; } = new(1, 0.95f, 0.6f);

    public static IReadOnlyList<ActorBase> Actors => actors;

    public static void Add(ActorBase? actor)
    {
        if (actor == null || actors.Contains(actor)) return;
        actors.Add(actor);
        ActorSystem.Ensure();       // it carries the drawer
    }

    public static void Remove(ActorBase actor) => actors.Remove(actor);
}
