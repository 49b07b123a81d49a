using System.Collections;
using System.Text;

namespace VQ.Game.Windows;

/// <summary>
/// The icons of items, skills and buffs. A lookup never blocks: it returns null until the icon's page is loaded, and the caller
/// asks again when <see cref="Version"/> has changed. The icons are shared; callers must not dispose of them.
/// </summary>
public static class ItemIcons
{
    public const string Dir = "ui/icons/";
    private const string IndexFile = Dir + "items.json";
    private const int TreasureFragment = 53590, PetSlotScroll = Net.ItemIds.PetSlotScroll;

    private static readonly Dictionary<string, Sprite> packaged = [];
    private static Component? host;
    private static Routine? loading;
    private static IconIndex index = new();
    private static IconPages? pages;

    public static bool Ready => pages != null;

    public static bool Failed { get; private set; }

    /// <summary>Moves whenever the index or a page has arrived or failed.</summary>
    public static int Version { get; private set; }

    public static int IconCount => index.Items.Count;

    public static int SkillIconCount => index.Skills.Count;

    public static int BuffIconCount => index.Buffs.Count;

    public static int PagesLoaded { get; private set; }

    public static int PagesFailed { get; private set; }

    /// <summary>The loaded pages' files together.</summary>
    public static long PageBytes { get; private set; }

    /// <summary>Reads the index, unless it is there or on its way.</summary>
    /// <param name="newHost">Runs the loading.</param>
    public static void Init(Component newHost)
    {
        host = newHost;
        if (Ready || loading is { IsDone: false }) return;
        Failed = false;
        loading = host.Start(LoadIndex());
    }

    public static Sprite? ForIcon(int image2DNum) => Find(index.Items, image2DNum);

    public static Sprite? ForItem(int itemIdx) => itemIdx switch
    {
        TreasureFragment => ItemArt("TreasureFragment"),
        PetSlotScroll => ItemArt("PetSlotScroll"),
        _ => ItemDb.Get(itemIdx) is { } info ? ForIcon(info.Icon) : null,
    };

    /// <summary>Whether the item has a picture at all. It loads no page.</summary>
    public static bool HasPicture(int itemIdx) => itemIdx is TreasureFragment or PetSlotScroll
        ? ForItem(itemIdx) != null
        : ItemDb.Get(itemIdx) is { } info && index.Items.Has(info.Icon);

    /// <summary>What <see cref="ItemPicture"/> does, as a routine.</summary>
    public static IEnumerator LoadGrantIcon(Image image, int itemIdx)
    {
        ItemPicture.Show(image, itemIdx);
        yield break;
    }

    /// <param name="key">A skill's high or low image.</param>
    public static Sprite? ForSkill(int key) => key < 0 ? null : Find(index.Skills, key);

    public static bool HasBuff(int icon) => index.Buffs.Has(icon);

    public static Sprite? ForBuff(int icon) => Find(index.Buffs, icon);

    /// <summary>A frame that is drawn over a cell: "q0" to "q4" for the qualities.</summary>
    public static Sprite? Overlay(string name) => Find(index.Overlays, name);

    /// <summary>Frees everything; nothing is found until the next <see cref="Init"/>.</summary>
    public static void Release()
    {
        loading?.Stop();
        pages?.Release();
        pages = null;
        index = new IconIndex();
        Failed = false;
        PagesLoaded = 0;
        Version++;
    }

    private static Sprite? Find<TKey>(IconSet<TKey> icons, TKey key) where TKey : notnull => pages == null ? null : icons.Get(key, pages);

    private static Sprite? ItemArt(string name)
    {
        if (packaged.TryGetValue(name, out var known) && known.Texture.Alive) return known;
        return Resources.Texture(name) is { } texture ? packaged[name] = new Sprite(texture) { Name = name } : null;
    }

    private static IEnumerator LoadIndex()
    {
        yield return Content.ReadFor(IndexFile, Take);
        Failed = !Ready;
        Version++;
    }

    private static bool Take(byte[]? file)
    {
        if (file == null)
        {
            Log.Warn($"[VQ] icons: {IndexFile} is not in the content tree (tools/SampleContent draws and lists the icons)");
            return true;
        }
        try
        {
            index = IconIndex.Parse(Encoding.UTF8.GetString(file));
            pages = new IconPages(index, static routine => host!.Start(routine), PageArrived);
            return true;
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] icons: bad index: {e.Message}");
            return false;
        }
    }

    private static void PageArrived(int? bytes)
    {
        if (bytes == null) PagesFailed++;
        else PagesLoaded++;
        PageBytes += bytes ?? 0;
        Version++;
    }
}
