namespace VQ.Net;

/// <summary>A war for a fort: where it is fought, for how long, and where its three seals stand.</summary>
public sealed class FortWarStart : MSGBASE
{
    public const int Seals = 3, BodyBytes = 127;

    public ushort Map;
    public uint Channel; // from 1
    public uint Time; // seconds until it ends
    public uint Guild;
    public readonly float[] Pos = new float[2 * Seals];
    public string Master = "";
    public readonly string[] Npc = ["", "", ""];

    /// <summary>Not 0: every player is shown as <see cref="Nick"/>.</summary>
    public uint Custom;
    public string Nick = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref Map);
        f.U32(ref Channel);
        f.U32(ref Time);
        f.U32(ref Guild);
        for (var i = 0; i < Pos.Length; i++) f.F32(ref Pos[i]);
        f.Str(ref Master, GuildWire.Name);
        for (var i = 0; i < Seals; i++) f.Str(ref Npc[i], GuildWire.Name);
        f.U32(ref Custom);
        f.Str(ref Nick, GuildWire.Name);
    }
}
