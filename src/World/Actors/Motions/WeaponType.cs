namespace VQ.Actors;

/// <summary>Kinds of weapons, as the item table numbers them.</summary>
public static class WeaponType
{
    public const int Without = 0;

    /// <summary>Sword.</summary>
    public const int Gum = 1;

    /// <summary>Fist weapons.</summary>
    public const int Gwun = 2;

    /// <summary>Broadsword.</summary>
    public const int Do = 3;

    /// <summary>Spear.</summary>
    public const int Chang = 4;

    /// <summary>Bow.</summary>
    public const int Gung = 5;

    /// <summary>Hidden weapons.</summary>
    public const int Amgi = 6;
    public const int Key = 7;
    public const int Event = 8;
    public const int EventHammer = 9;
    public const int Axe = 10;
    public const int Dagger = 11;

    /// <summary>The kind whose motions someone with this weapon uses.</summary>
    public static int ForMotion(int weaponType) => weaponType switch
    {
        Without or Event => Gwun,
        EventHammer => Gum,
        _ => weaponType,
    };
}
