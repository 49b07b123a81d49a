using System.Buffers.Binary;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Creates messages as a hostile server might send them: random bytes for every kind of message, and damaged copies of real
/// messages. Most handlers reject random bytes at their first check, so messages that a handler has accepted are kept and damaged
/// further.
/// </summary>
internal sealed class MessageForge(int seed)
{
    private const int KeptOfAKind = 6, MostInjuries = 4;
    private const int IdleCost = 64; // bytes that a handler allocates for the reader alone, when it uses nothing of the message

    private static readonly uint[] edges =
    [
        0, 1, 0x7F, 0x80, 0xFF, 0x100, 0x7FFF, 0x8000, 0xFFFF, 0x10000, 0x7FFFFFFF, 0x80000000, 0xFFFFFFFF,
        0x7F800000, 0xFF800000, 0x7FC00000, 0x7F7FFFFF, // as floats: the infinities, no number, the largest
    ];

    private static readonly string[] awkwardTexts =
        ["%s%d%n", "{0}{9}{", "^n^s^", "<b><color=", "../..\\", "&07&99", "\n\n\t", "@@|/", "     ", "ัิ่้๊"];

    private static readonly (int Category, int Protocol)[] named =
    [
        .. from category in Enumerable.Range(0, MP.MAX)
           from protocol in Enumerable.Range(0, 256)
           where !ProtoNames.Protocol(category, protocol).Contains('/')
           select (category, protocol),
    ];

    private static readonly int[] recordLengths =
    [
        .. typeof(MSGBASE).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(MSGBASE)) && !type.IsAbstract && type.GetConstructor([]) != null)
            .Select(type => PacketBuilder.Build(0, 0, (MSGBASE)Activator.CreateInstance(type)!).Length)
            .Distinct()
            .Order(),
    ];

    private readonly Random random = new(seed);
    private readonly Samples real = new(), taken = new(), telling = new();

    /// <summary>Ids that exist in this world: of the hero, of the actors nearby, and of the hero's items and skills.</summary>
    public uint[] Known { get; set; } = [0];

    public uint HeroId { get; set; }

    public int RealKinds => real.Kinds;

    public int TakenKinds => taken.Kinds;

    /// <summary>Keeps a message of the real server as a sample.</summary>
    public void Record(Packet p) => real.Keep(p.Key, p, random);

    /// <summary>Keeps a forged message that a handler has accepted.</summary>
    /// <param name="allocated">
    /// Bytes that the handler allocated: if they are more than for others of its kind, the handler processed more of the message.
    /// </param>
    public void Learn(Packet p, long allocated)
    {
        taken.Keep(p.Key, p, random);
        if (allocated > IdleCost) telling.Keep(p.Key << 8 | (int)long.Log2(allocated), p, random);
    }

    public byte[] Next() => random.Next(10) switch
    {
        0 => Noise(random.Next(MP.MAX + 1), random.Next(256)),
        1 or 2 => Noise(named[random.Next(named.Length)]),
        3 when taken.Kinds > 0 => Damaged(taken.Any(random)),
        < 8 when telling.Kinds > 0 => Damaged(telling.Any(random)),
        _ => Damaged(real.Any(random)),
    };

    /// <summary>One of this kind: a damaged real one where there is any.</summary>
    public byte[] Next(int category, int protocol) =>
        (real.Of(category << 8 | protocol, random) ?? taken.Of(category << 8 | protocol, random)) is { } sample
            ? Damaged(sample)
            : Noise(category, protocol);

    private byte[] Noise((int Category, int Protocol) kind) => Noise(kind.Category, kind.Protocol);

    private byte[] Noise(int category, int protocol)
    {
        var message = new byte[AnyLength()];
        message[MsgHeader.Category] = (byte)category;
        message[MsgHeader.Protocol] = (byte)protocol;
        var body = message.AsSpan(MsgHeader.Size);
        if (random.Next(3) == 0) random.NextBytes(body);
        else FillWithFields(body);
        if (random.Next(4) > 0) Put(body, HeroId, sizeof(uint));
        return message;
    }

    private int AnyLength() => random.Next(100) switch
    {
        0 => random.Next(MsgHeader.Size, Framing.MaxMessage / 8),
        < 25 => recordLengths[random.Next(recordLengths.Length)],
        < 60 => Framing.BaseSize + sizeof(uint) * random.Next(7),
        _ => MsgHeader.Size + random.Next(70),
    };

    // A long body stays empty behind its first fields.
    private void FillWithFields(Span<byte> body)
    {
        const int MostFields = 80;
        for (int at = 0, fields = 0; at < body.Length && fields < MostFields; fields++) at += PutField(body[at..]);
    }

    private byte[] Damaged(byte[] sample)
    {
        var message = new byte[random.Next(12) switch
        {
            0 => random.Next(MsgHeader.Size, sample.Length + 1),
            1 => Math.Min(Framing.MaxMessage, sample.Length + random.Next(1, 200)),
            _ => sample.Length,
        }];
        sample.AsSpan(0, Math.Min(sample.Length, message.Length)).CopyTo(message);
        if (message.Length > sample.Length) random.NextBytes(message.AsSpan(sample.Length));
        if (random.Next(16) == 0) message[MsgHeader.Protocol] += (byte)random.Next(-3, 4); // neighbours often share a layout

        var body = message.AsSpan(MsgHeader.Size);
        for (var injuries = random.Next(MostInjuries + 1); injuries > 0 && body.Length > 0; injuries--)
        {
            // Counts and kinds stand near the beginning.
            var at = random.Next(random.Next(2) == 0 ? body.Length : Math.Min(body.Length, 24));
            if (random.Next(3) == 0) body[at] ^= (byte)(1 << random.Next(8));
            else PutField(body[at..]);
        }
        return message;
    }

    /// <returns>Its width.</returns>
    private int PutField(Span<byte> into)
    {
        var width = random.Next(4) switch { 0 => sizeof(byte), 1 => sizeof(ushort), _ => sizeof(uint) };
        return random.Next(16) switch
        {
            0 => Put(into, Tis620.Encode(awkwardTexts[random.Next(awkwardTexts.Length)])),
            < 3 => Put(into, (uint)random.NextInt64(), width),
            < 6 => Put(into, edges[random.Next(edges.Length)], width),
            < 9 => Put(into, Known[random.Next(Known.Length)], width),
            9 => Put(into, HeroId, sizeof(uint)),
            < 12 => Put(into, (uint)random.Next(300), width),
            _ => Put(into, (uint)random.Next(5), width),
        };
    }

    private static int Put(Span<byte> into, uint value, int width)
    {
        Span<byte> bytes = stackalloc byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, value);
        return Put(into, bytes[..width]);
    }

    private static int Put(Span<byte> into, ReadOnlySpan<byte> bytes)
    {
        bytes[..Math.Min(bytes.Length, into.Length)].CopyTo(into);
        return bytes.Length;
    }

    /// <summary>A few messages of each kind, so that a rare kind is chosen as often as a common one.</summary>
    private sealed class Samples
    {
        private readonly OrderedDictionary<int, List<byte[]>> byKind = [];

        public int Kinds => byKind.Count;

        public void Keep(int kind, Packet p, Random random)
        {
            if (!byKind.TryGetValue(kind, out var kept)) byKind[kind] = kept = [];
            if (kept.Count < KeptOfAKind) kept.Add(p.Data[..p.Length]);
            else kept[random.Next(1, KeptOfAKind)] = p.Data[..p.Length];
        }

        public byte[] Any(Random random) => Of(byKind.GetAt(random.Next(byKind.Count)).Key, random)!;

        public byte[]? Of(int kind, Random random) => byKind.TryGetValue(kind, out var kept) ? kept[random.Next(kept.Count)] : null;
    }
}
