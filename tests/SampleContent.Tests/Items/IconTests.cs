/*
 * Checks the item pictures that ItemIcons cuts from texture pages loaded on demand. The tests
 * first call Load, which hands ItemIcons a ticker and waits until it is ready. Since pages arrive
 * some frames later, Await then runs frames and asks again until an answer comes. ItemIcons keeps
 * static state, so counts such as PagesLoaded outlive a single call.
 */
using VQ.Game.Tests;
using VQ.Game.Windows;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class IconTests : UiTest
{
    private readonly SampleWorld sample;

    public IconTests(SampleWorld world)
    {
        sample = world;
        AppFolders.Packaged = world.Packaged;
    }

    [Fact]
    public void A_page_is_loaded_when_its_first_picture_is_asked_for()
    {
        Assert.Null(ItemIcons.ForItem(8000));
        Assert.NotNull(ItemIcons.ForItem(53590));
        Load();
        Assert.True(ItemIcons.HasPicture(8000));
        Assert.True(ItemIcons.HasBuff(48));
        // Knowing that a picture exists must not load its page, so the count is still zero here.
        Assert.Equal(0, ItemIcons.PagesLoaded);

        var version = ItemIcons.Version;
        var potion = Await(() => ItemIcons.ForItem(8000));
        // One page has come, and its coming raised the version by exactly one.
        Assert.Equal((version + 1, 1), (ItemIcons.Version, ItemIcons.PagesLoaded));
        Assert.Same(potion, ItemIcons.ForItem(8000));
        Assert.StartsWith("ui/icons/skills", Await(() => ItemIcons.ForSkill(100)).Texture.Name);

        ItemIcons.Release();
        Assert.False(potion.Texture.Alive || ItemIcons.HasPicture(8000));
    }

    [Fact]
    public void The_pictures_of_the_heros_items_are_there_before_the_bag_opens()
    {
        Load();
        var items = new ItemUiUxel();
        items.Show(true);
        items.Refresh(new ItemWindowModel { Slots = { [0] = new ItemSlotView { ItemIdx = 8000 } } });
        // No picture is asked for here: Refresh alone must start the loading. The empty string
        // only serves as "not null".
        Await(() => ItemIcons.PagesLoaded > 0 ? "" : null);
        Assert.False(items.InventoryOpen);
    }

    [Fact]
    public void No_two_items_look_alike_at_24_pixels()
    {
        Load();
        var pages = new Dictionary<string, Picture>();
        var icons = new List<(int Item, Vector3[] Pixels)>();
        foreach (var row in Db.Get("itemlist")!.Rows)
        {
            var icon = Await(() => ItemIcons.ForIcon(row.Int(3)));
            var name = icon.Texture.Name;
            // Many icons share a page, so each is decoded once.
            if (!pages.ContainsKey(name)) pages[name] = Picture.Decode(File.ReadAllBytes(Path.Combine(sample.Folder, name)))!;
            icons.Add((row.Int(0), Small(pages[name], icon.Area)));
        }
        string[] alike =
        [
            .. from a in icons
               from b in icons
               where a.Item < b.Item && a.Pixels.Zip(b.Pixels, Vector3.Distance).Count(distance => distance > 0.2f) < 20
               select $"{a.Item} and {b.Item}",
        ];
        Assert.True(alike.Length == 0, string.Join(", ", alike));
    }

    /// <summary>
    /// Shrinks a square icon to 24 by 24 averages, weighted by alpha. At width 48 the step is 2:
    /// pixel (7, 5) adds a quarter of its colour to index 2 * 24 + 3 = 51.
    /// </summary>
    private static Vector3[] Small(Picture page, Rect area)
    {
        var step = (int)area.Width / 24;
        var pixels = new Vector3[24 * 24];
        for (var y = 0; y < 24 * step; y++)
        {
            for (var x = 0; x < 24 * step; x++)
            {
                var color = page[(int)area.X + x, (int)area.Y + y];
                pixels[y / step * 24 + x / step] += new Vector3(color.R, color.G, color.B) * color.A / (step * step);
            }
        }
        return pixels;
    }

    private void Load()
    {
        ItemIcons.Init(Boot.Root!.Add<UiTicker>());
        Await(() => ItemIcons.Ready ? "" : null);
    }

    /// <summary>
    /// The question may run thousands of times, so asking again must do no harm.
    /// </summary>
    private T Await<T>(Func<T?> ask) where T : class
    {
        for (var tries = 0; tries < 5000 && ask() == null; tries++)
        {
            Frames();
            Thread.Sleep(1);
        }
        return ask() ?? throw new TimeoutException("the picture never came");
    }
}
