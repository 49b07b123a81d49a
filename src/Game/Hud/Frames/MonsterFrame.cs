/*
 * Builds a monster's gauge once from layout document "51", then only changes its name, life bar
 * and visibility. Build returns null when the document can't be loaded, and TargetFrame then shows
 * monsters in its own frame. Otherwise TargetFrame calls Show at each change of target, with null
 * for anything that isn't a monster.
 */
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>A monster's name and life, as its dialog document lays them out.</summary>
internal sealed class MonsterFrame
{
    private const float DocumentMiddle = 512; // x; dialog documents are made for a screen of 1024 x 768

    private readonly RectNode frame;
    private readonly Label name;
    private readonly Ui.Bar life;

    private MonsterFrame(LegacyLayout layout, Node layer, Ui.Root root, Action showLoot)
    {
        var place = layout.Point(0);
        frame = Ui.Node(layer, "monster gauge");
        // The document counts x from the left of its screen, Place from the middle: a left edge at
        // 400 becomes -112.
        TargetFrame.Place(frame, root, place with { X = place.X - DocumentMiddle });
        WindowMover.Control(frame, "monster gauge");

        Ui.Stretch(Ui.Img(frame, "ground", Color.Clear, raycast: true).Rt);
        // The frame already stands at node 0's position, so that position is taken off again here;
        // otherwise the ground would be shifted twice.
        layout.Basic(frame, 0, -place.X, -place.Y);
        // Node 0 is drawn above, so the loop starts at 1. Controls of other kinds are created by
        // name below.
        for (var node = 1; node < layout.Count; node++)
            if (layout.Kind(node) == "STATIC" && layout.Get(node, "ACTIVE") != "0") layout.Basic(frame, node);
        var title = layout.Point(layout.Control("CG_MONSTERGUAGENAME"));
        name = LegacyLayout.Label(frame, "", title.X, title.Y + 4, title.Width, 18, Color.White, LegacyAlign.Centre).Verbatim();
        life = BuildLife(layout);
        layout.Button(frame, layout.Control("CG_GETTARGETINFO"), showLoot);
    }

    /// <summary>Null without the document.</summary>
    public static MonsterFrame? Build(Node layer, Ui.Root root, Action showLoot) =>
        LegacyLayout.Load("51") is { } layout ? new MonsterFrame(layout, layer, root, showLoot) : null;

    /// <param name="monster">Null hides the frame.</param>
    public void Show(TargetInfo? monster)
    {
        frame.Active = monster != null;
        if (monster == null) return;
        name.Text = TargetTitle.OfMonster(monster);
        life.Rt.Active = monster.ShowLife;
        // Life above the maximum counts as full: 1200 of 1000 becomes 1000 of 1000.
        var amount = new Amount(Math.Min(monster.Life, monster.MaxLife), monster.MaxLife);
        life.Set(amount.Share, GameSystems.CheatEnable ? amount.ToString() : "");
    }

    private Ui.Bar BuildLife(LegacyLayout layout)
    {
        var whole = Ui.Stretch(Ui.Node(frame, "life"));
        layout.Basic(whole, layout.Control("CG_MONSTERGUAGELIFEBASE"));
        var gauge = layout.Control("CG_MONSTERGUAGELIFE");
        // The width comes from GUAGEWIDTH instead of the control's own rectangle. The fill
        // stretches over this track, so it sets how long a full bar is.
        var track = HudKit.Box(Ui.Node(whole, "track"), layout.Point(gauge) with { Width = layout.Num(gauge, "GUAGEWIDTH") });
        Ui.Stretch(Ui.Img(track, "empty HP", Color.Bytes(34, 18, 22)).Rt);
        var fill = Ui.Stretch(Ui.Img(track, "remaining HP", Color.Bytes(250, 45, 45)).Rt);
        var numbers = layout.Point(layout.Control("CG_MONSTERGUAGELIFETEXT"));
        var value = LegacyLayout.Label(whole, "", numbers.X, numbers.Y, 121, 18, Color.White);
        layout.Basic(whole, layout.Control("CG_MONSTERGUAGESHIELD"));
        return new Ui.Bar(whole, fill, value);
    }
}
