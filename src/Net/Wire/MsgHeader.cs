namespace VQ.Net;

/// <summary>Where the fields of the 105-byte header stand that begins every message.</summary>
public static class MsgHeader
{
    /// <summary>The sender's running number of the message.</summary>
    public const int CheckSum = 0;

    /// <summary>Check byte of the enciphered body.</summary>
    public const int Code = 1;

    public const int Category = 2;

    public const int Protocol = 3;

    /// <summary>A 16-bit parameter that few messages carry outside their body.</summary>
    public const int CyptKey = 4;

    // Three fields of 33 bytes that no client fills or reads.
    public const int AesKey = 6;
    public const int AesText1 = 39;
    public const int AesText2 = 72;

    public const int Size = 105;

    /// <summary>Every body begins with an object id.</summary>
    public const int ObjectId = Size;
}
