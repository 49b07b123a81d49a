using VQ.Data;

namespace VQ.LocalServer;

/// <summary>The formation buff of a character. Its time also runs while the player is offline.</summary>
public sealed class FormationBuff
{
    /// <summary>0 for none.</summary>
    public int Number { get; set; }

    public DateTimeOffset Until { get; set; }

    public static FormationBuff Of(Character character) => character.Sections.Of<FormationBuff>();

    public Formation? Formation() => Data.Formation.Find(Number);
}
