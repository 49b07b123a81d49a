/*
 * Carries up to three shouts in one message, as a count followed by the SHOUTBASE records. The
 * order of the calls in each Fields method is the order on the wire.
 */
namespace VQ.Net;

/// <summary>Shouts to the whole server.</summary>
public sealed class SEND_SHOUTBASE : MSGBASE
{
    private const int MaxShouts = 3;

    public SHOUTBASE[] ShoutMsg = [];

    public int N => Wire.Count(ShoutMsg, MaxShouts);

    public byte Count => (byte)N;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        // The count comes before the records because C# evaluates the CountU8 argument before it
        // calls Array.
        f.Array(ref ShoutMsg, f.CountU8(N, MaxShouts), () => new SHOUTBASE());
    }
}

/// <summary>One shout.</summary>
public sealed class SHOUTBASE : WireRecord
{
    public uint CharacterIdx;
    public string Msg = "";
    public uint ItemType; // the item it was shouted with

    protected override void Fields(WireFields f)
    {
        f.U32(ref CharacterIdx);
        f.Str(ref Msg, 61);
        f.U32(ref ItemType);
    }
}
