namespace VQ.Net;

/// <summary>One member of the hero's party, or of the enemy's in a party war. Id 0 is an empty slot.</summary>
public sealed class PartyMember : IWireStruct
{
    /// <summary>The slots of a party. The first is the master's.</summary>
    public const int Slots = 7;

    public uint Id;
    public string Name = "";
    public bool Online;
    public float Life, Shield, Mana; // percent
    public ushort Level;
    public ushort X, Z; // cm on the map

    public void Read(ByteReader r)
    {
        Id = r.U32();
        Online = r.U32() != 0;
        Life = r.U8();
        Shield = r.U8();
        Mana = r.U8();
        Name = r.Str(17);
        Level = r.U16();
        X = r.U16();
        Z = r.U16();
    }

    public void Write(ByteWriter w)
    {
        w.U32(Id);
        w.U32(Online ? 1u : 0);
        w.U8((byte)Life);
        w.U8((byte)Shield);
        w.U8((byte)Mana);
        w.Str(Name, 17);
        w.U16(Level);
        w.U16(X);
        w.U16(Z);
    }
}
