using System.Collections;

namespace VQ.Game.Windows;

/// <summary>The pages of an icon index. Each is fetched when the first picture on it is asked for, and only once.</summary>
/// <param name="start">Runs a routine.</param>
/// <param name="arrived">Takes the size of a page's file, or null when the page could not be loaded.</param>
internal sealed class IconPages(IconIndex index, Action<IEnumerator> start, Action<int?> arrived)
{
    private readonly Texture2D?[] textures = new Texture2D?[index.PageNames.Length];
    private readonly bool[] requested = new bool[index.PageNames.Length];
    private bool released;

    /// <summary>Null until the page is there.</summary>
    public Sprite? Cut(IconPlace place)
    {
        if ((uint)place.Page >= textures.Length) return null;
        if (!requested[place.Page]) start(Load(place.Page));
        if (textures[place.Page] is not { } page) return null;
        var area = new Rect(place.X, index.PageSize - place.Y - place.Height, place.Width, place.Height);
        return new Sprite(page, area, new Vector2(0.5f)) { Name = "icon" };
    }

    public void Release()
    {
        released = true;
        foreach (var texture in textures) texture?.Dispose();
    }

    private IEnumerator Load(int page)
    {
        var path = ItemIcons.Dir + index.PageNames[page];
        var bytes = 0;
        Texture2D? texture = null;
        var read = false;
        requested[page] = true;
        try
        {
            yield return Content.ReadFor(path, file =>
            {
                bytes = file?.Length ?? 0;
                texture = released || file == null ? null : Texture2D.Decode(file, mips: true);
                return released || texture != null;
            });
            read = true;
        }
        finally
        {
            // The host went away meanwhile: the next one asks again.
            requested[page] = read;
        }
        if (released) yield break;
        if (texture != null)
        {
            texture.Name = path;
            textures[page] = texture;
            arrived(bytes);
            yield break;
        }
        Log.Warn($"[VQ] icons: page {index.PageNames[page]} could not be loaded");
        arrived(null);
    }
}
