/*
 * Names the indexes into the arrays of worn items. The numbers are wire positions, so renumbering
 * one would put items in the wrong slot.
 */
namespace VQ.Net;

/// <summary>The ten places of worn equipment.</summary>
public static class eWearedItem
{
    public const int Hat = 0;
    public const int Weapon = 1;
    public const int Dress = 2;
    public const int Shoes = 3;
    public const int Ring1 = 4;
    public const int Ring2 = 5;
    public const int Cape = 6;
    public const int Necklace = 7;
    public const int Armlet = 8;
    public const int Belt = 9;
    /// <summary>
    /// One above the last index; APPEARANCE_INFO and CHARACTERMAKEINFO size their arrays with it.
    /// </summary>
    public const int Max = 10;
}

/// <summary>The second set of equipment.</summary>
public static class eWeared2
{
    public const int Earring1 = 0;
    public const int Earring2 = 1;
    public const int Bracelet = 2;
    public const int Max = 3;
}
