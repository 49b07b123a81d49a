namespace VQ.Net;

/// <summary>Anything that travels: a message body or a record nested in one, without tag or length.</summary>
public interface IWireStruct
{
    void Write(ByteWriter w);
    void Read(ByteReader r);
}
