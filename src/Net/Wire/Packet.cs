using System.Buffers.Binary;

namespace VQ.Net;

/// <summary>A received message, deciphered. A field that the message is too short for reads as 0.</summary>
public sealed class Packet(byte[] data, int length)
{
    // Records are read by the hundred on a crowded map: one reader serves them all.
    [ThreadStatic] private static ByteReader? reader;

    public Packet(byte[] data) : this(data, data.Length) { }

    public byte[] Data { get; } = data;

    public int Length { get; } = length;

    public byte CheckSum => At(MsgHeader.CheckSum);

    public byte Code => At(MsgHeader.Code);

    public byte Category => At(MsgHeader.Category);

    public byte Protocol => At(MsgHeader.Protocol);

    public ushort CyptKey =>
        Length < MsgHeader.CyptKey + 2 ? (ushort)0 : BinaryPrimitives.ReadUInt16LittleEndian(Data.AsSpan(MsgHeader.CyptKey));

    public uint ObjectId => Length < Framing.BaseSize ? 0 : BinaryPrimitives.ReadUInt32LittleEndian(Data.AsSpan(MsgHeader.ObjectId));

    public int Key => Category << 8 | Protocol;

    public string Name => ProtoNames.Protocol(Category, Protocol);

    public bool Is(int category, int protocol) => Category == category && Protocol == P.Wire(protocol);

    public ByteReader Body() => new(Data, MsgHeader.Size, Length);

    /// <summary>The body behind its object id.</summary>
    public ByteReader AfterObject() => new(Data, Framing.BaseSize, Length);

    /// <summary>Fills a record from the body. What a short body lacks stays zero.</summary>
    public T Read<T>(T message) where T : IWireStruct
    {
        message.Read((reader ??= new(null)).Open(Data, MsgHeader.Size, Length));
        return message;
    }

    public override string ToString() => Name + " (" + Category + "/" + Protocol + ") len=" + Length;

    private byte At(int offset) => offset < Length ? Data[offset] : (byte)0;
}
