/*
 * Draws one party member's row in the constructor and keeps its changing values current in Tick.
 * The name, its colour and the presence of the level and map labels are settled at construction,
 * so a change of selection or online state needs a new row, which PartyPanel makes when it
 * redraws. Life, mana, level and map are read from the kept member and the given maps on each
 * Tick.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>One member in the party's panel: level and map, name, life and mana.</summary>
internal sealed class PartyMemberRow
{
    public const float Height = 48;

    /// <summary>For members who are offline, and for parties that aren't public.</summary>
    public static readonly Color Absent = Color.Bytes(172, 182, 199);

    private const float Width = 132, Left = 9, LevelTop = -7;
    private const int SmallestPlace = 8;
    private static readonly Color chosen = Color.Bytes(255, 234, 0), place = new(0, 1, 0);

    private readonly PartyMember member;
    private readonly LocalizedLabel? level, map;
    private readonly Gauge life, mana;
    /// <summary>
    /// What the labels show now. Level -1 means nothing has been written, so the first Tick fills
    /// them.
    /// </summary>
    private (int Level, PartyMaps.Place Place) shown = (-1, default);

    private readonly record struct Gauge(RectNode? Fill, float Width)
    {
        /// <summary>
        /// Sets the fill's width from a percentage. With a gauge 100 wide, 45 gives 45 and 130
        /// gives 100; zero, negative and NaN give 0. Without a fill picture it does nothing.
        /// </summary>
        public void Set(float percent) =>
            Fill?.SizeDelta = Fill.SizeDelta with { X = Width * (percent > 0 ? Math.Min(percent / 100, 1) : 0) };
    }

    public PartyMemberRow(LegacyLayout layout, Node win, PartyMember member, float top, bool first, bool selected, Action<uint> select)
    {
        this.member = member;
        var row = Ui.Box(Ui.Node(win, $"party member {member.Id}"), 0, top, Width, Height);
        var origin = layout.Point(0);
        // Moves the background back by the document's own origin, so that it starts at the row's
        // corner.
        layout.Basic(row, 0, -origin.X, -origin.Y, raycast: true)?.Node.Add<LegacyKit.Click>().OnClick = _ => select(member.Id);
        // The level and the map are written above the row, on the previous row's background. The first row needs an extra one there.
        if (first && layout.Basic(row, 0) is { } ground) HudKit.Box(ground.Rt, new Rect(0, LevelTop, Width, -LevelTop));

        var name = LegacyKit.HitArea(row, "PA_MEMBER1NAME", Left, 8, 100, 13);
        name.OnClick = _ => select(member.Id);
        var color = selected ? chosen : member.Online ? Color.White : Absent;
        FitText.On(LegacyLayout.Label(name.Node, member.Name, 0, 0, 114, 17, color).Verbatim(), LegacyLayout.TextSize, 9);
        // Offline members get no labels; Tick sees the nulls and updates just their gauges, to 0.
        if (member.Online)
        {
            level = Ui.Outline(LegacyLayout.Label(row, "", Left, LevelTop, 110, 16, Color.White, shadow: false), 1);
            map = Ui.Outline(LegacyLayout.Label(row, "", Left, LevelTop, Width, 16, place, shadow: false), 1);
            map.Node.Name = "PA_MEMBERMAP";
            FitText.On(map, LegacyLayout.TextSize, SmallestPlace);
        }
        life = DrawGauge(layout, row, "PA_GUAGEMEMBER1LIFE", 30);
        mana = DrawGauge(layout, row, "PA_GUAGEMEMBER1NAERYUK", 38);
    }

    public void Tick(PartyMaps maps)
    {
        life.Set(member.Online ? member.Life : 0);
        mana.Set(member.Online ? member.Mana : 0);
        var now = (member.Level, maps.Of(member.Id));
        // Text is written and measured again only after the level or the place has changed.
        if (level == null || map == null || now == shown) return;
        shown = now;
        level.Text = $"Lv.{member.Level}";
        map.Text = Describe(shown.Place);
        // Measured after the level's text is set, since the map starts 14 past it and gets the
        // remaining width: a level 30 wide puts the map at 44 with 88 left.
        var left = level.PreferredWidth + 14;
        Ui.Box(map.Rt, left, LevelTop, Width - left, 16);
    }

    /// <summary>
    /// Gives an empty text for a map id of 0 or less and for a map without a name, and leaves out
    /// the channel unless it is positive.
    /// </summary>
    private static string Describe(PartyMaps.Place at)
    {
        if (at.Map <= 0 || GameTables.MapName(at.Map) is not { Length: > 0 } name) return "";
        return at.Channel > 0 ? $"[{name} CH{at.Channel}]" : $"[{name}]";
    }

    private static Gauge DrawGauge(LegacyLayout layout, Node row, string id, float top)
    {
        var node = layout.Control(id);
        // The caller's top replaces the document's Y. Track and fill share this box, and its width
        // is what Set takes as 100 percent.
        var box = layout.Point(node) with { Y = top };
        if (layout.Basic(row, node) is { } track) HudKit.Box(track.Rt, box);
        var fill = layout.Picture(row, layout.Get(node, "GUAGEPIECEIMAGE"), box.X, top, $"{id} fill");
        return new(fill == null ? null : HudKit.Box(fill.Rt, box), box.Width);
    }
}
