/*
 * Defines the events that the workshop queues and the layouts of its messages. Each Fields method
 * passes its fields by reference in wire order, so the order of the calls is the layout, and
 * moving one shifts whatever follows it. Types built on MSGBASE call the base first, which puts
 * the common header ahead of their own fields; those built on WireRecord have no such header and
 * serve as elements or as a plain body.
 */
namespace VQ.Net;

public sealed partial class TitanWorkshop
{
    /// <summary>Steps of a craft event.</summary>
    public const int CraftRelease = 0, CraftReleaseSend = 1, CraftTpmResult = 2, CraftTpmReset = 3, CraftTpmClose = 4,
        CraftDissolutionClose = 5;

    /// <summary>The windows that a craft event names. "Tpm" is the making of titan parts.</summary>
    public const string MixWindow = "mix", UpgradeWindow = "upgrade", BreakWindow = "break", TpmWindow = "tpm",
        DissolutionWindow = "dissolution";

    /// <summary>
    /// Bounds the material lists of UpgradeMsg and TpmMsg alike.
    /// </summary>
    private const int MostMaterials = 80;

    public enum EventKind
    {
        Chat, ChatText, RecallOpen, RecallClose, RideIn, GetOff, Gauge, Stats, RegisterClose, RegisterRelease, Endurance, Craft,
    }

    /// <param name="Msg">A numbered message, or the step of a craft.</param>
    /// <param name="Text">A line for the chat, or the window of a craft.</param>
    public sealed record Event(EventKind Kind, int Msg, string Text, object[] Args);

    /// <summary>An argument that stands for an item's name.</summary>
    public sealed record ItemNameArg(int Idx);

    public sealed class Stats : WireRecord
    {
        private const int Elements = 6;

        public uint MaxFuel, MaxSpell, Critical;
        public ushort PhysicalDefense, MeleeMin, MeleeMax, RangeMin, RangeMax;
        public float AttackRange, MoveSpeed;
        public float[] Attack = new float[Elements], Resist = new float[Elements];

        /// <summary>
        /// The layout takes 78 bytes: three of 4, five of 2, two floats of 4, and two arrays of six
        /// floats.
        /// </summary>
        protected override void Fields(WireFields f)
        {
            f.U32(ref MaxFuel);
            f.U32(ref MaxSpell);
            f.U32(ref Critical);
            f.U16(ref PhysicalDefense);
            f.U16(ref MeleeMin);
            f.U16(ref MeleeMax);
            f.U16(ref RangeMin);
            f.U16(ref RangeMax);
            f.F32(ref AttackRange);
            f.F32(ref MoveSpeed);
            f.F32Array(ref Attack, Elements);
            f.F32Array(ref Resist, Elements);
        }
    }

    public sealed class SelectItem : MSGBASE
    {
        public ITEMBASE Item = new();

        protected override void Fields(WireFields f)
        {
            base.Fields(f);
            f.Record(Item);
        }
    }

    /// <summary>A part, by its kind and its slot.</summary>
    public sealed class PartAt : WireRecord
    {
        /// <summary>
        /// Four bytes of Idx and two of Pos. MixMsg reckons with this number, so it must change
        /// together with Fields.
        /// </summary>
        public const int Size = 6;

        public uint Idx;
        public ushort Pos;

        public static PartAt[] Of(IEnumerable<ITEMBASE> parts) =>
            [.. parts.Select(part => new PartAt { Idx = part.wIconIdx, Pos = part.Position })];

        protected override void Fields(WireFields f)
        {
            f.U32(ref Idx);
            f.U16(ref Pos);
        }
    }

    public sealed class RepairList : MSGBASE
    {
        public const int MostParts = 40;

        public PartAt[] Parts = [];

        protected override void Fields(WireFields f)
        {
            base.Fields(f);
            // The count argument is evaluated before the array is handled, which puts the two
            // count bytes ahead of the parts. Three parts take 2 + 3 * 6 = 20 bytes after the
            // header.
            f.Array(ref Parts, f.CountU16(Parts.Length, MostParts), () => new PartAt());
        }
    }

    /// <summary>Its length tells how many parts there are.</summary>
    public sealed class MixMsg : MSGBASE
    {
        private const int Slots = 4;

        public ushort Scale;
        public PartAt[] Parts = [];

        protected override void Fields(WireFields f)
        {
            base.Fields(f);
            f.U16(ref Scale);
            // No count is sent. A filled array asks for its own length, so two parts need 12 bytes
            // after Scale; an empty one, as in a fresh message, asks for 4 slots. Fit is given the
            // 6 bytes of a part to set this against the room there is.
            f.Array(ref Parts, f.Fit(Parts.Length > 0 ? Parts.Length : Slots, PartAt.Size), () => new PartAt());
        }
    }

    public sealed class Material : WireRecord
    {
        public ushort Idx, Pos;
        public uint Dur; // how many

        protected override void Fields(WireFields f)
        {
            // Holds the place of four bytes at the end whose value is not kept. With them a
            // material takes 12 bytes; without them the next one in a list would start too early.
            uint unused = 0;
            f.U16(ref Idx);
            f.U16(ref Pos);
            f.U32(ref Dur);
            f.U32(ref unused);
        }
    }

    public sealed class UpgradeMsg : MSGBASE
    {
        public ushort Idx, Pos; // of the paper
        public uint Money;
        public Material[] Materials = [];

        protected override void Fields(WireFields f)
        {
            base.Fields(f);
            f.U16(ref Idx);
            f.U16(ref Pos);
            // The count stands before Money and the materials after it, so it is taken here and
            // kept in n until the array is reached.
            var n = f.CountU16(Materials.Length, MostMaterials);
            f.U32(ref Money);
            f.Array(ref Materials, n, () => new Material());
        }
    }

    /// <summary>The request to make a part. The answers repeat it.</summary>
    public sealed class TpmMsg : MSGBASE
    {
        public ushort BasicIdx, BasicPos, Result, Index;
        public uint Rare;
        public Material[] Materials = [];

        protected override void Fields(WireFields f)
        {
            base.Fields(f);
            uint unused = 0;
            // The count is held in a local because four unused bytes come between Index and it.
            // Handling it by reference can replace it with a number from the wire, so the limit is
            // applied again for the array: a count of 200 gives 80 materials.
            var count = (ushort)Math.Min(Materials.Length, MostMaterials);
            f.U16(ref BasicIdx);
            f.U16(ref BasicPos);
            f.U16(ref Result);
            f.U32(ref Rare);
            f.U16(ref Index);
            f.U32(ref unused);
            f.U16(ref count);
            f.Array(ref Materials, Math.Min((int)count, MostMaterials), () => new Material());
        }
    }
}
