namespace VQ.Game.Windows;

/// <summary>An item's picture in an image of its own. It shows as soon as its page has arrived.</summary>
internal sealed class ItemPicture : Component
{
    private Image image = null!;
    private int item, seen = -1;

    public static Image Of(Node parent, string name, int itemIdx)
    {
        var image = Ui.Img(parent, name, Color.White);
        image.KeepsAspect = true;
        var picture = image.Node.Add<ItemPicture>();
        picture.image = image;
        picture.item = itemIdx;
        picture.OnFrame();
        return image;
    }

    protected override void OnFrame()
    {
        if (seen == ItemIcons.Version) return;
        seen = ItemIcons.Version;
        image.Sprite = ItemIcons.ForItem(item);
        image.Enabled = image.Sprite != null;
        Enabled = !image.Enabled;
    }
}
