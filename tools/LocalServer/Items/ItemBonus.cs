using VQ.Data;

namespace VQ.LocalServer;

/// <summary>What one piece of equipment adds to the values of its kind.</summary>
public sealed record ItemBonus
{
    public ushort GenGol { get; init; }
    public ushort MinChub { get; init; }
    public ushort CheRyuk { get; init; }
    public ushort SimMek { get; init; }
    public uint Life { get; init; }
    public ushort Mana { get; init; }
    public ushort Attack { get; init; }
    public ushort Defence { get; init; }

    /// <summary>One that suits the piece and its level: more attack for a weapon, more life and defence for the rest.</summary>
    public static ItemBonus Draw(ItemInfo kind, Chance chance)
    {
        ushort Some() => (ushort)chance.Between(1, 2 + kind.LimitLevel / 4);
        return kind.WeaponType != 0
            ? new() { Attack = (ushort)(2 * Some()), GenGol = Some(), MinChub = Some() }
            : new() { Life = 10u * Some(), Defence = Some(), CheRyuk = Some() };
    }
}
