namespace VQ.Net.Tests;

/// <summary>Records to and from bytes written in hexadecimal.</summary>
internal static class Bytes
{
    public static string Of(IWireStruct record) => Convert.ToHexString(Write(record));

    public static byte[] Write(IWireStruct record)
    {
        var w = new ByteWriter();
        record.Write(w);
        return w.ToArray();
    }

    /// <summary>The record read from the bytes, and whether they were too few.</summary>
    public static (T Record, bool Overrun) Read<T>(string hex) where T : IWireStruct, new()
    {
        var r = new ByteReader(Convert.FromHexString(hex));
        var record = new T();
        record.Read(r);
        return (record, r.Overrun);
    }
}
