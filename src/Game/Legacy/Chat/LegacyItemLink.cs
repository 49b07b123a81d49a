using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Shows the item of a link that was clicked in the chat, once the server has described it.</summary>
public sealed class LegacyItemLink : LegacyKit
{
    private static LegacyItemLink? i;

    private readonly ItemLinkDialog dialog;
    private int version = -1;

    public LegacyItemLink() : base("Legacy item link", WindowOrder) => dialog = new ItemLinkDialog(this);

    public static LegacyItemLink? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("ItemLinkTooltip");

    public static bool IsOpen => I is { dialog.Open: true };

    /// <summary>The item's number; 0 while the window is closed.</summary>
    public static int ShownItem => I?.dialog.Item?.InfoIdx ?? 0;

    public static LegacyItemLink Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void TestShow(ITEMBASE? item)
    {
        if (item != null && Available) Get().dialog.Show(item);
    }

    public static void TestClose() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
        else if (Game?.Items is { } items && items.LinkVersion != version)
        {
            // What the session held before the first look is no answer to a click.
            if (version >= 0 && items.LinkItem is { } item) dialog.Show(item);
            version = items.LinkVersion;
        }
    }
}
