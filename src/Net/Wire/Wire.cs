namespace VQ.Net;

/// <summary>Arrays of nested records. A factory is a static function: it captures nothing.</summary>
public static class Wire
{
    public static T[] NewArray<T>(int n, Func<T> make)
    {
        var a = new T[n];
        for (var i = 0; i < n; i++) a[i] = make();
        return a;
    }

    /// <summary>Always n elements, zero past the end of the input. Cut a count from the wire with <see cref="Fit"/> first.</summary>
    public static T[] ReadArray<T>(ByteReader r, int n, Func<T> make) where T : IWireStruct
    {
        var a = new T[n];
        for (var i = 0; i < n; i++)
        {
            a[i] = make();
            a[i].Read(r);
        }
        return a;
    }

    /// <summary>Always n elements; a missing one is written as a fresh one.</summary>
    public static void WriteArray<T>(ByteWriter w, T?[]? a, int n, Func<T> make) where T : IWireStruct
    {
        for (var i = 0; i < n; i++) ((a != null && i < a.Length ? a[i] : default) ?? make()).Write(w);
    }

    /// <summary>How many elements of a list travel.</summary>
    public static int Count(Array? a, int max) => Math.Min(a?.Length ?? 0, max);

    /// <summary>How many of count elements the remaining bytes hold; fewer than announced marks the reader.</summary>
    public static int Fit(ByteReader r, int count, int elementSize)
    {
        var room = r.Remaining / elementSize;
        if (room >= count) return count;
        r.MarkOverrun();
        return room;
    }
}
