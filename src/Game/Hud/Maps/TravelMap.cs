/*
 * Draws the large map as a dialog, and draws it again whenever the page, the chosen monster group
 * or the hero's stats change. Show and the arrows go through TurnTo, which picks a region and then
 * calls Select; Select opens the dialog or redraws it, and the dialog calls Draw. Draw rebuilds
 * the whole panel from travelIndex, travelSelected and a fresh snapshot of the hero. While the
 * panel exists, its ticker runs FollowHero, which asks for a redraw once the snapshot is out of
 * date. Warp checks the hero's state again at the click before it uses the portal.
 */
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The large map: one region a page, with its picture, the warp to it, and its monsters.</summary>
internal sealed class TravelMap(HudUxel hud)
{
    private const float Width = 720, Height = 612;
    private const int FallbackTiles = 8; // a side
    private const double CheckInterval = 0.5, RefusalShown = 2; // seconds
    private const string NotReady = "ตัวละครยังไม่พร้อมวาร์ป";

    private static readonly Color monsterPin = Color.Bytes(13, 196, 150), spawnPin = Color.Bytes(255, 235, 4);

    /// <summary>
    /// The first is an index into Regions, the second into the Mobs of that region. The second
    /// means nothing in another region, so TurnTo sets it back to 0.
    /// </summary>
    private int travelIndex, travelSelected;
    /// <summary>
    /// The stats that the panel shows. FollowHero compares them by value with the current ones, so
    /// a change in one field is enough for a redraw.
    /// </summary>
    private TravelHero drawn;
    private double nextCheck;
    private LocalizedLabel? warpCaption;

    public bool IsOpen => hud.Dialogs.Shows(DialogKind.TravelMap);

    private static IReadOnlyList<TravelAtlas.Region> Regions => TravelAtlas.Data.Maps;

    private int CurrentMap => hud.World?.MapNum ?? 0;

    public void Show() => Show(CurrentMap);

    /// <summary>
    /// FindIndex gives -1 for a map that has no region, and Max turns that into the first page.
    /// </summary>
    public void Show(int map) => TurnTo(Math.Max(0, Regions.ToList().FindIndex(region => region.Id == map)));

    private void TurnTo(int index)
    {
        if (Regions.Count == 0) return;
        // Wraps at both ends: with 10 regions, index -1 gives 9 and index 10 gives 0. Adding Count
        // first keeps the remainder from being negative.
        travelIndex = (index + Regions.Count) % Regions.Count;
        Select(0);
    }

    private void Select(int group)
    {
        travelSelected = group;
        if (IsOpen) hud.Dialogs.Redraw();
        else hud.Dialogs.ShowChoices(DialogKind.TravelMap, Draw);
    }

    private void Draw()
    {
        var region = Regions[travelIndex];
        var name = GameLanguage.Name(GameTables.MapName(region.Id));
        var panel = hud.Dialogs.OptionsPanel(name, Height, preserveTitle: true, MenuSymbol.Shape.Map, Width,
            "travel map", modal: false);
        panel.Add<UiTicker>().Tick = FollowHero;
        // Must come before AddHero, AddWarp and the table, which all read this snapshot and so
        // agree with each other.
        drawn = TravelHero.Now();

        HudKit.Tab(panel, "‹", false, 23, new Rect(18, 12, 42, 35), () => TurnTo(travelIndex - 1));
        HudKit.Tab(panel, "›", false, 23, new Rect(607, 12, 42, 35), () => TurnTo(travelIndex + 1)).Rt.Name = "atlas next";
        AddPicture(panel, region);
        AddHero(panel, region);
        AddWarp(panel, region);
        var legend = region.Walk ? "ผังทางเดิน · สีเขียวคือจุดมอนที่เลือก" : "สีเขียวคือจุดมอนที่เลือก · สีทองคือจุดเกิด";
        TravelTable.Line(panel, legend, 14, Ui.TextDim, new Rect(294, 278, 398, 28));
        TravelTable.Build(panel, region.Mobs, travelSelected, drawn, Select);
    }

    private void FollowHero()
    {
        // Skips the frame until the next check is due, as TravelHero.Now calculates the hero's
        // stats anew at each call.
        if (Clock.Unscaled < nextCheck || HudPanel.Game?.World == null) return;
        nextCheck = Clock.Unscaled + CheckInterval;
        // Redrawing while a button is pressed would lose the click.
        if (!Input.MouseHeld(0) && Input.Touches.Count == 0 && TravelHero.Now() != drawn) hud.Dialogs.Redraw();
    }

    private void AddPicture(RectNode panel, TravelAtlas.Region region)
    {
        var field = Ui.Box(Ui.Field(panel, "travel map").Rt, 24, 61, 250, 250);
        // The fallback atlas is used only when the map has no picture of its own and the region
        // names a tile. Its rows count from the top but uv from the bottom: tile 10 is row 1,
        // column 2, so its corner is at 2 / 8 and (8 - 1 - 1) / 8, that is 0.25 and 0.75.
        if (!HudMiniMap.MapPicture(region.Id, out var picture, out var uv) && region.Tile >= 0)
        {
            picture = Resources.Texture("TravelAtlasFallback");
            var (row, column) = Math.DivRem(region.Tile, FallbackTiles);
            uv = new Rect(column / 8f, (FallbackTiles - 1 - row) / 8f, 1 / 8f, 1 / 8f);
        }
        if (picture == null)
        {
            TravelTable.Line(panel, "ยังไม่มีภาพแผนที่", 18, Ui.TextDim, new Rect(42, 100, 180, 45));
            return;
        }
        var terrain = Ui.Stretch(Ui.Node(field, "terrain"), 2, 2, 2, 2).Add<RawImage>();
        terrain.Picture = picture;
        terrain.Uv = uv;
        terrain.TakesHits = false;
        var area = MapAtlas.AreaOf(region.Id);
        // A region without monsters has no group at the selected index, so it gets an empty list
        // and no pins.
        var points = region.Mobs.ElementAtOrDefault(travelSelected)?.Points ?? [];
        // Points holds x and z by turns. The condition i + 1 < Length leaves out a last x that has
        // no z.
        for (var i = 0; i + 1 < points.Length; i += 2) Pin(terrain.Rt, "monster", area.ShareOf(points[i], points[i + 1]), 5, monsterPin);
        if (region.X > 0) Pin(terrain.Rt, "spawn", area.ShareOf(region.X, region.Z), 10, spawnPin);
    }

    private static void Pin(RectNode terrain, string name, Vector2 share, float size, Color color) =>
        HudKit.Spot(HudKit.Dot(terrain, name, color), share, default, size);

    private void AddHero(RectNode panel, TravelAtlas.Region region)
    {
        var name = HudPanel.Game?.World?.HeroName;
        // Positions are in cm, like the map's area, so dividing by 100 shows metres.
        var spawn = region.X < 1 ? "ยังไม่พบจุดเกิดมาตรฐาน" : $"จุดเกิด   {region.X / 100} , {region.Z / 100}";
        TravelTable.Line(panel, $"{name}   ·   Lv. {drawn.Level}", 23, Ui.Gold, new Rect(294, 68, 398, 36)).Verbatim();
        TravelTable.Line(panel, $"โจมตี {drawn.Min}–{drawn.Max}     ป้องกัน {drawn.Defence}", 19, Ui.TextMain, new Rect(294, 114, 398, 30));
        TravelTable.Line(panel, $"HP {GameText.Num(drawn.Life)}     เกราะ {GameText.Num(drawn.Shield)}", 17, Ui.TextMain,
            new Rect(294, 148, 398, 29));
        TravelTable.Line(panel, spawn, 17, Ui.Gold, new Rect(294, 190, 398, 27));
    }

    private void AddWarp(RectNode panel, TravelAtlas.Region region)
    {
        // The first reason that applies is shown: the hero is already there, the target has no
        // portal, or the current map is not a region with a portal. Null means that the warp is
        // offered.
        var refusal = region.Id == CurrentMap ? "แผนที่ปัจจุบัน"
            : region.Portal < 1 ? "ไม่มีจุดวาร์ปสาธารณะ"
            : !Regions.Any(here => here.Id == CurrentMap && here.Portal > 0) ? "พื้นที่นี้ไม่เปิดให้วาร์ปออก"
            : null;
        var warp = refusal != null ? Ui.ClassicButton(panel, refusal, null, 18)
            : Ui.PrimaryButton(panel, "วาร์ปไป " + GameLanguage.Name(GameTables.MapName(region.Id)), () => Warp(region), 18);
        Ui.Box(warp.Rt, 294, 225, 398, 44).Name = "atlas warp";
        warpCaption = warp.Text;
        // Life is 0 for a dead hero and also outside the world, where the snapshot is all zero.
        if (refusal != null || drawn.Life == 0) warp.UsableWith(null);
    }

    private void Warp(TravelAtlas.Region region)
    {
        // The button was drawn from an earlier state, so the hero is checked again now. A missing
        // world fails the pattern too.
        if (hud.World is not { Ready: true, HeroDead: false, InDeal: false, HeroInSkill: false, ManualRest: false } world)
        {
            // During an automatic hunt the hero is almost always using a skill, so stop the hunt. This window covers the chat, so
            // show the message on the button as well.
            GameSystems.I?.AutoHunt.StopHunt();
            hud.AddSystemMessage(NotReady);
            warpCaption?.Text = NotReady;
            drawn = default; // so that the next check redraws the map
            // Waits 2 seconds instead of the usual 0.5, because the redraw replaces the button and
            // its message.
            nextCheck = Clock.Unscaled + RefusalShown;
            return;
        }
        hud.Dialogs.Close();
        world.UsePortal(region.Portal);
    }
}
