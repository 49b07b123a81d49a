namespace VQ.Engine;

/// <summary>Finds room for small rectangles in a square: side by side on shelves of like height.</summary>
internal sealed class ShelfPacker(int side)
{
    private const int Step = 4;         // shelf heights are multiples of it

    private readonly List<Shelf> shelves = [];
    private int filled;

    private record struct Shelf(int Y, int Height, int Used);

    public void Clear(int newSide)
    {
        side = newSide;
        filled = 0;
        shelves.Clear();
    }

    public bool Find(int width, int height, out int x, out int y)
    {
        var shelfHeight = (height + Step - 1) / Step * Step;
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (shelf.Height < height || shelf.Height > shelfHeight + Step || shelf.Used + width > side) continue;
            (x, y) = (shelf.Used, shelf.Y);
            shelves[i] = shelf with { Used = shelf.Used + width };
            return true;
        }
        (x, y) = (0, filled);
        if (width > side || filled + height > side) return false;
        shelves.Add(new Shelf(filled, shelfHeight, width));
        filled += shelfHeight;
        return true;
    }
}
