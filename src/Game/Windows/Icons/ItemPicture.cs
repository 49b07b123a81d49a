/*
 * Shows an item's sprite in an image and keeps asking ItemIcons for it until there is one. Show
 * looks it up at once; later frames retry only when ItemIcons.Version has moved.
 */
namespace VQ.Game.Windows;

/// <summary>An item's picture in an image. It shows as soon as its page has arrived.</summary>
internal sealed class ItemPicture : Component
{
    private Image image = null!;
    private int item, seen = -1;

    public static Image Of(Node parent, string name, int itemIdx)
    {
        var image = Ui.Img(parent, name, Color.White);
        image.KeepsAspect = true;
        Show(image, itemIdx);
        return image;
    }

    public static void Show(Image into, int itemIdx)
    {
        var picture = into.Node.Add<ItemPicture>();
        picture.image = into;
        picture.item = itemIdx;
        picture.OnFrame();
    }

    protected override void OnFrame()
    {
        if (seen == ItemIcons.Version) return;
        seen = ItemIcons.Version;
        image.Sprite = ItemIcons.ForItem(item);
        image.Enabled = image.Sprite != null;
        // Stops the polling once a sprite is there, and keeps it running otherwise.
        Enabled = !image.Enabled;
    }
}
