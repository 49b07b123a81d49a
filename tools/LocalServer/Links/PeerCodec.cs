using System.Buffers.Binary;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// The server's half of the wire: the client masks and numbers its messages, the server does neither.
/// Both encipher their bodies once the cipher is on.
/// </summary>
public sealed class PeerCodec(byte[] maskKey)
{
    private const int Prefix = Framing.LengthPrefix;

    private HselStream? send, receive;
    private byte counter;

    public void StartCipher(HselStream send, HselStream receive)
    {
        this.send = send;
        this.receive = receive;
    }

    /// <summary>A whole frame, ready to be sent.</summary>
    /// <param name="parameter">Carried by few messages, outside their body.</param>
    public byte[] Encode(int category, int protocol, IWireStruct body, ushort parameter = 0)
    {
        var w = new ByteWriter();
        w.Zero(Prefix + MsgHeader.Size);
        body.Write(w);
        var frame = w.ToArray();

        var length = frame.Length - Prefix;
        if (length > Framing.MaxMessage)
            throw new ArgumentException(
                $"{ProtoNames.Protocol(category, protocol & 255)} has {length} bytes; a message holds {Framing.MaxMessage}.");
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)length);
        frame[Prefix + MsgHeader.Category] = (byte)category;
        frame[Prefix + MsgHeader.Protocol] = (byte)protocol;
        BinaryPrimitives.WriteUInt16LittleEndian(frame.AsSpan(Prefix + MsgHeader.CyptKey), parameter);
        if (send != null)
        {
            send.Encrypt(frame, Prefix + MsgHeader.Size, length - MsgHeader.Size, out var code);
            frame[Prefix + MsgHeader.Code] = code;
        }
        return frame;
    }

    /// <summary>Makes a received message readable, in place. Tells what is wrong with it, or null.</summary>
    public string? Decode(byte[] message)
    {
        if (receive != null)
        {
            if (!receive.Decrypt(message, MsgHeader.Size, message.Length - MsgHeader.Size, out var code))
                return "it has no body, though the cipher is on";
            if (code != message[MsgHeader.Code]) return "its check byte is wrong";
        }
        var mask = maskKey[message.Length % (maskKey.Length - 1)]; // the last key byte is never used
        message[MsgHeader.Category] ^= mask;
        message[MsgHeader.Protocol] ^= mask;
        return message[MsgHeader.CheckSum] == counter++
            ? null
            : $"it is number {message[MsgHeader.CheckSum]} where {(byte)(counter - 1)} was due";
    }
}
