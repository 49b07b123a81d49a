namespace VQ.Net;

/// <summary>What an entry of an addable list holds.</summary>
public static class AddableInfoKind
{
    public const byte None = 0;
    public const byte MoveInfo = 1; // a COMPRESSEDTARGETPOS
    public const byte StreetStall = 2; // sells
    public const byte StreetBuyStall = 3; // buys
    public const byte VimuInfo = 4;
    public const byte PartyWar = 5;
    public const byte GTournament = 6;
    public const byte SiegeWar = 7;
    public const byte ItemOption = 8; // from here on runs of the records so named
    public const byte ItemRareOption = 9;
    public const byte ItemStoneOption = 10;
    public const byte PetTotalInfo = 11;
    public const byte TitanTotalInfo = 12;
    public const byte TitanEndrncInfo = 13;
    public const byte TitanAppearanceInfo = 14;
    public const byte BobusangItemInfo = 15;
    public const byte Mounted = 230; // one byte: 1 while a pet carries its master
}
