namespace VQ.World;

/// <summary>Cells that a path search may expand next: the smallest estimate first, among equals the nearest to the goal.</summary>
internal sealed class OpenList
{
    private long[] keys = new long[1024];       // the whole way's estimate above, the rest of the way below
    private int[] cells = new int[1024];

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public void Push(int cell, int estimate, int rest)
    {
        if (Count == keys.Length)
        {
            Array.Resize(ref keys, Count * 2);
            Array.Resize(ref cells, Count * 2);
        }
        var key = (long)estimate << 32 | (uint)rest;
        var at = Count++;
        while (at > 0 && key < keys[(at - 1) / 2])
        {
            (keys[at], cells[at]) = (keys[(at - 1) / 2], cells[(at - 1) / 2]);
            at = (at - 1) / 2;
        }
        (keys[at], cells[at]) = (key, cell);
    }

    public int Pop()
    {
        var top = cells[0];
        Count--;
        var (key, cell) = (keys[Count], cells[Count]);
        var at = 0;
        while (true)
        {
            var child = 2 * at + 1;
            if (child + 1 < Count && keys[child + 1] < keys[child]) child++;
            if (child >= Count || keys[child] >= key) break;
            (keys[at], cells[at]) = (keys[child], cells[child]);
            at = child;
        }
        (keys[at], cells[at]) = (key, cell);
        return top;
    }
}
