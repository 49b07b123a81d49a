using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The body of a message for which clients have no record, written field by field.</summary>
public sealed class RawBody(Action<ByteWriter> write) : IWireStruct
{
    public void Write(ByteWriter w) => write(w);

    public void Read(ByteReader r) => throw new NotSupportedException("Only clients read it.");
}
