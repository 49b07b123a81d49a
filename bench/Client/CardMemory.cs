using System.Runtime.InteropServices;

/// <summary>
/// A graphics card has its memory. A software driver asks the system for each texture's, page by page, and a virtual machine
/// takes longer over that than the client over a whole window. So the C library gets a store of pages that are there already.
/// </summary>
internal static class CardMemory
{
    private const int Bytes = 1 << 30;
    private const int TrimThreshold = -1, MostMappings = -4; // options of the allocator

    public static unsafe void Reserve()
    {
        if (!OperatingSystem.IsLinux()) return;
        _ = mallopt(MostMappings, 0);
        _ = mallopt(TrimThreshold, int.MaxValue);
        var store = NativeMemory.Alloc(Bytes);
        NativeMemory.Fill(store, Bytes, 1);
        NativeMemory.Free(store);
    }

    [DllImport("libc")]
    private static extern int mallopt(int option, int value);
}
