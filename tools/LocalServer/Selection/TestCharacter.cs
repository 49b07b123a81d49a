namespace VQ.LocalServer;

/// <summary>What a new character has in test runs, in place of a beginner's things. The scenarios count on every slot.</summary>
public static class TestCharacter
{
    private const uint Money = 77_777, Gold = 100;
    private const int Lightfoot = 201, LightfootLevel = 5;
    private const int MixersMoney = 100, MixersLevel = 5;

    // With the three things that it wears, twenty items.
    private static readonly (ushort Position, ushort Kind, uint Count)[] bag =
    [
        (0, 8000, 5), (1, 8000, 3), (2, 8007, 5), (3, 50049, 20), // potions and a material
        (4, 15000, 0), (5, 25000, 0), (6, 55910, 0), (7, 29010, 0), (8, 51100, 0), (9, 51110, 0), // gear, some above its level
        (20, 50049, 990), (21, 50070, 12), (22, 53125, 5), // a stack that is nearly full, ore and boxes
        (60, 9601, 0), (62, 9001, 0), (63, 9003, 0), (64, 10100, 0), // books: new, known, above level 10, new
    ];

    // A potion, and the jade for its one recipe.
    private static readonly (ushort Position, ushort Kind, uint Count)[] mixersBag = [(0, 8000, 1), (1, 50402, 5)];

    // Skill and slot among the martial arts.
    private static readonly (ushort Kind, ushort Position)[] skills = [(101, 600), (100, 601), (900, 602), (1100, 603), (705, 604)];

    public static void Equip(Character character, AccountBook book)
    {
        if (character.Name.StartsWith("NewQA", StringComparison.Ordinal)) return; // this character starts as in ordinary play
        character.Money = Money;
        character.Gold = Gold;
        foreach (var (kind, position) in skills) character.Skills.Add(new(book.NewId(), kind, position, Level: 1));
        if (character.Name.StartsWith("SlotQA", StringComparison.Ordinal))
        {
            character.Level = LightfootLevel;
            Abilities.Of(character).Set(Lightfoot, 1);
        }
        character.Items.RemoveAll(item => !Slots.IsWorn(item.Position));
        var mixer = character.Name.StartsWith("MixQA", StringComparison.Ordinal);
        foreach (var (position, kind, count) in mixer ? mixersBag : bag) character.Items.Add(new(book.NewId(), kind, position, count));
        if (!mixer) return;
        character.Money = MixersMoney;
        character.Level = MixersLevel;
        Abilities.Of(character).Set(Workbench.MixAbility, 1);
    }
}
