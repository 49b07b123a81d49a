/*
 * Loads the sample's item list and icons, fills a bag from them and measures it in steps that
 * depend on each other: Opening leaves the bag open for the allocation count, and Dragging then
 * finds its first cell on the screen. No game loop runs here, so Frames plays its part, and
 * loading advances only while it is called.
 */
using System.Numerics;
using VQ.Data;
using VQ.Engine;
using VQ.Game.Windows;
using VQ.UiKit;

/// <summary>The sample's bag with every cell filled and the mall bag beside it: opening it, leaving it open, and dragging in it.</summary>
internal static class BagBench
{
    private const int Rounds = 100;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        var bag = new ItemUiUxel { MallBag = true };
        bag.Show(true);
        LoadIcons(bag.Root);
        while (!ItemIcons.Failed && Full(0).Slots.Values.Any(slot => ItemIcons.ForItem(slot.ItemIdx) == null)) Frames(1);

        bag.Refresh(Full(grade: 7));
        Figure.AtMost("a full bag opens, in frames of 60 a second", Opening(bag) / Cost.Frame, 1);
        // Uncounted frames first, so that what the bag allocates once after opening stays out of
        // the figure.
        Frames(Rounds);
        var allocated = Cost.Bytes(() => Frames(Rounds));
        Figure.None($"bytes allocated by {Rounds} frames of an open bag whose items glow", allocated);

        bag.Refresh(Full(grade: 0));
        Figure.None("meshes built during a drag across the bag, beside the ghost's own", Dragging(bag) - 1);
    }

    public static void LoadIcons(Ui.Root root)
    {
        Content.OnLoad();
        var host = root.Rt.Get<UiTicker>()!;
        Until(host.Start(Content.UseDirectory(Sample.Content, null)));
        Db.Store(Db.Parse("itemlist", File.ReadAllText(Path.Combine(Sample.Content, "db/itemlist.json"))));
        ItemDb.Build();
        ItemIcons.Init(host);

        static void Until(Routine routine)
        {
            while (!routine.IsDone) Frames(1);
        }
    }

    private static ItemWindowModel Full(int grade)
    {
        var items = Db.Get("itemlist")!.Rows;
        int[] positions = [.. Enumerable.Range(0, 90), .. Enumerable.Range(390, 80), 950, 951, 952];
        // Cell pos takes row pos * 7 modulo the number of rows, so a short list repeats, but an
        // empty one fails. ToDictionary would throw if a position came twice.
        return new ItemWindowModel { Slots = positions.ToDictionary(pos => pos, Slot) };

        ItemSlotView Slot(int pos) =>
            new() { Pos = pos, ItemIdx = items[pos * 7 % items.Count].Int(0), Count = $"{pos}", Plus = "+7", Grade = grade, Quality = 0 };
    }

    /// <summary>The median in milliseconds. The bag stays open.</summary>
    private static double Opening(ItemUiUxel bag)
    {
        var times = new double[Rounds];
        for (var round = 0; round < Rounds; round++)
        {
            // Closed first, since toggling an open bag would close it; the frame lets that finish
            // outside the measured time.
            bag.CloseWindows();
            Frames(1);
            times[round] = Cost.OfThread(() =>
            {
                bag.ToggleInventory();
                Frames(1);
            });
        }
        return times.Median();
    }

    private static long Dragging(ItemUiUxel bag)
    {
        var start = ((RectNode)bag.Bag!.Find("cell 0")!).ScreenRect.Center;
        Input.FeedMouse(start);
        Frames(2);
        var meshes = UiStats.MeshBuilds;
        Input.FeedButton(0, true);
        for (var step = 0; step < 60; step++)
        {
            Frames(1);
            Input.FeedMouse(start + new Vector2(3, -2) * step);
        }
        // Checked before the button is released, which ends the drag. If none had begun, the count
        // of meshes would say nothing about dragging.
        if (UiDrag.Kind != UiDrag.Item) throw new InvalidOperationException("the drag did not begin");
        Input.FeedButton(0, false);
        Frames(2);
        return UiStats.MeshBuilds - meshes;
    }

    public static void Frames(int count)
    {
        for (var frame = 0; frame < count; frame++)
        {
            Input.BeginFrame();
            Clock.Tick();
            UiEvents.Step();
            Scene.Step();
            // After the UI events and the scene's step, so that what they change is built, and
            // counted, in the same frame.
            FrameRenderer.UpdateCanvasMeshes();
            Scene.EndFrame();
        }
    }
}
