/*
 * Keeps running totals for one category and protocol pair: NetStats creates an instance at the
 * first such packet, passes every packet's length to Note, and raises Unhandled itself.
 */
namespace VQ.Net;

/// <summary>What has been received of one kind of message.</summary>
public sealed class MessageStat(int category, int protocol)
{
    public int Category { get; } = category;

    public int Protocol { get; } = protocol;

    public int Count { get; private set; }

    /// <summary>
    /// Stays int.MaxValue until the first Note, so Math.Min takes the first length.
    /// </summary>
    public int MinLength { get; private set; } = int.MaxValue;

    public int MaxLength { get; private set; }

    public int LastLength { get; private set; }

    /// <summary>
    /// Counts whole messages, including their 105-byte headers.
    /// </summary>
    public long TotalBytes { get; private set; }

    /// <summary>How many of them no handler took.</summary>
    public int Unhandled { get; internal set; }

    public string Name => ProtoNames.Protocol(Category, Protocol);

    internal void Note(int length)
    {
        Count++;
        LastLength = length;
        MinLength = Math.Min(MinLength, length);
        MaxLength = Math.Max(MaxLength, length);
        TotalBytes += length;
    }
}
