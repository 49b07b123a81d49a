namespace VQ.Net;

/// <summary>A record that lists its fields once, in wire order, for reading and writing alike.</summary>
public abstract class WireRecord : IWireStruct
{
    protected abstract void Fields(WireFields f);

    public virtual void Write(ByteWriter w) => Fields(new WireFields(w));
    public virtual void Read(ByteReader r) => Fields(new WireFields(r));
}
