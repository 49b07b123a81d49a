using System.Buffers.Binary;

namespace VQ.Net;

/// <summary>How messages are cut out of the byte stream: each follows its own length in two bytes.</summary>
public static class Framing
{
    public const int LengthPrefix = 2;
    public const int HeaderSize = MsgHeader.Size;

    /// <summary>Header and object id: the shortest message with a body.</summary>
    public const int BaseSize = 109;

    public const int MaxMessage = 51200;

    /// <summary>The login server accepts no longer message.</summary>
    public const int MaxDistributeMessage = 2048;

    public static byte[] Wrap(byte[] message, int length)
    {
        ArgumentNullException.ThrowIfNull(message);
        if (length < 0 || length > message.Length) throw new ArgumentOutOfRangeException(nameof(length));
        if (length > MaxMessage) throw new ArgumentException("message of " + length + " bytes exceeds MAX_PACKET_SIZE " + MaxMessage);

        var frame = new byte[LengthPrefix + length];
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)length);
        message.AsSpan(0, length).CopyTo(frame.AsSpan(LengthPrefix));
        return frame;
    }
}
