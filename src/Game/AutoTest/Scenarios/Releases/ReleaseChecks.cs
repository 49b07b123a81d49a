using System.Globalization;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>What the release checks share: the dock, the quick bar's rims, and how they measure.</summary>
internal abstract class ReleaseChecks : PeopleScenario
{
    protected const string MallIcon = "icon-shop", PkIcon = "world icon pk";

    private const string UsualIcon = "icon-character";
    private const int QuickRow = 10, QuickPages = 4;

    private static readonly string[] dock =
    [
        "dock bot", MallIcon, "world icon vq-topup", UsualIcon, "icon-bag", "icon-skill", "icon-training", PkIcon, "icon-menu",
        "icon-settings",
    ];

    protected static bool About(float one, float other) => MathF.Abs(one - other) < 1e-6f * MathF.Max(MathF.Abs(one), MathF.Abs(other));

    protected static bool Measures(Node? node, float width, float height) =>
        node is RectNode rect && Vector2.Distance(rect.Rect.Size, new(width, height)) < 1e-5f;

    protected static string Point(Vector3 at) => string.Create(CultureInfo.InvariantCulture, $"({at.X:0.00}, {at.Y:0.00}, {at.Z:0.00})");

    protected static RawImage[] Pictures(Node? within, string named) =>
        [.. NodePath.All<RawImage>(within).Where(image => image.Node.Name.StartsWith(named, StringComparison.Ordinal))];

    /// <summary>The dock's buttons stand edge to edge, in their order, and the mall's picture is the larger one.</summary>
    protected static void CheckWindowsDock()
    {
        Rect? before = null;
        foreach (var name in dock)
        {
            var art = Find(name)?.Get<RawImage>();
            Check(art?.Texture != null, $"Missing dock art: {name}");
            var place = ButtonOf(art.Node).Rt.ScreenRect;
            Check(before is not { } left || (MathF.Abs(place.X - left.Max.X) <= 1 && MathF.Abs(place.Y - left.Y) <= 1),
                $"Unexpected dock position: {name}");
            before = place;
        }
        Check(Vector2.Distance(SizeOf(MallIcon), 1.2f * SizeOf(UsualIcon)) <= 0.01f, "Mall art must measure 120% of a standard icon");

        static Vector2 SizeOf(string name) => ((RectNode)Need(name)).Rect.Size;
    }

    protected static QuickSlotBorder[] Rims() => [.. NodePath.All<QuickSlotBorder>(Find("Skills"))];

    /// <summary>Both rows of the quick bar are there, each in the colour of the page that it shows.</summary>
    protected static bool PageRimsMatch(QuickSlotBorder[] rims, int page) => rims.Length == 2 * QuickRow && rims.All(rim =>
        rim.Node.Above<SkillCell>() is { } cell
        && rim.Color.Packed == QuickSlotBorder.PageColor((page + cell.Pos / QuickRow) % QuickPages).Packed);
}
