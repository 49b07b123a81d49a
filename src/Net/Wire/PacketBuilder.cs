namespace VQ.Net;

/// <summary>Lays out a message before the codec sees it.</summary>
public static class PacketBuilder
{
    public static byte[] Build(int category, int protocol, IWireStruct? body)
    {
        var w = new ByteWriter();
        w.Zero(MsgHeader.Size);
        body?.Write(w);
        var message = w.ToArray();
        message[MsgHeader.Category] = (byte)category;
        message[MsgHeader.Protocol] = P.Wire(protocol);
        return message;
    }
}
