namespace VQ.Net;

/// <summary>How a received message was decoded. The names appear in the log.</summary>
public enum DecodeResult
{
    Ok,
    TooShort,
    NoBody,
    BadCode,
}

/// <summary>The client's last step before a message leaves, and the first after one arrives. One for each connection.</summary>
public sealed class ClientCodec
{
    public HselStream? SendStream { get; private set; }

    public HselStream? ReceiveStream { get; private set; }

    /// <summary>Off until the first character list has brought the keys.</summary>
    public bool CipherOn => SendStream != null;

    /// <summary>The running number that the next message will carry.</summary>
    public byte NextCheckSum { get; private set; }

    /// <summary>Received messages whose check byte was wrong.</summary>
    public int BadCodeCount { get; set; }

    /// <summary>Once for each connection: false, and no change, when the cipher is already on.</summary>
    public bool SetCipher(HselStream send, HselStream receive)
    {
        ArgumentNullException.ThrowIfNull(send);
        ArgumentNullException.ThrowIfNull(receive);
        if (CipherOn) return false;
        SendStream = send;
        ReceiveStream = receive;
        return true;
    }

    /// <summary>
    /// Enciphers the message in place. Returns false for a message without a body while the cipher is on, because such a message
    /// can't be sent.
    /// </summary>
    public bool EncodeOutgoing(byte[] message, int length)
    {
        if (length < MsgHeader.Size) throw new ArgumentException("a message needs at least the 105-byte header");

        byte code = 0;
        NetMask.Apply(message, length);
        if (SendStream != null && !SendStream.Encrypt(message, MsgHeader.Size, length - MsgHeader.Size, out code))
        {
            NetMask.Apply(message, length);
            return false;
        }
        message[MsgHeader.Code] = code;
        message[MsgHeader.CheckSum] = NextCheckSum++;
        return true;
    }

    /// <summary>Deciphers the message in place.</summary>
    public DecodeResult DecodeIncoming(byte[] message, int length)
    {
        if (length <= MsgHeader.Protocol) return DecodeResult.TooShort;
        if (ReceiveStream == null) return DecodeResult.Ok;
        if (!ReceiveStream.Decrypt(message, MsgHeader.Size, length - MsgHeader.Size, out var code)) return DecodeResult.NoBody;
        if (code == message[MsgHeader.Code]) return DecodeResult.Ok;
        BadCodeCount++;
        return DecodeResult.BadCode;
    }
}
