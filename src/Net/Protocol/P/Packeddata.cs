/*
 * Numbers the packed-data messages, whose names differ by the data's destination.
 */
namespace VQ.Net;

// Category PACKEDDATA (13).
public static partial class P
{
    public const int MP_PACKEDDATA_NORMAL = 0;
    public const int MP_PACKEDDATA_TOMAPSERVER = 1;
    public const int MP_PACKEDDATA_TOBROADMAPSERVER = 2;
}
