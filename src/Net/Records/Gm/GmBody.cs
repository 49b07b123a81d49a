namespace VQ.Net;

/// <summary>A game master's request whose fields were written beforehand. It is only ever sent.</summary>
public sealed class GmBody : MSGBASE
{
    public byte[] Payload = [];

    public static GmBody Of(Action<ByteWriter> write)
    {
        var bytes = new ByteWriter();
        write(bytes);
        return new GmBody { Payload = bytes.ToArray() };
    }

    /// <summary>Each number as 32 bits.</summary>
    public static GmBody Of(params int[] numbers) => Of(w => Array.ForEach(numbers, w.I32));

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Bytes(ref Payload, Payload.Length);
    }
}
