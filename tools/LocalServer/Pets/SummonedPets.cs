using VQ.Data;

namespace VQ.LocalServer;

/// <summary>How many pets a character may have out at a time.</summary>
public sealed class PetRoom
{
    public const int Most = 3;

    public int Places { get; set; } = 1;
}

/// <summary>The summoned pets of a hero, in the order in which they came. They rest together, and share one bag.</summary>
public sealed class SummonedPets
{
    private const int PageCells = 20;

    private readonly List<Pet> pets = [];

    public IReadOnlyList<Pet> Pets => pets;

    public bool Resting => pets.Exists(pet => pet.Resting);

    public static SummonedPets Of(Hero hero) => hero.States.Of<SummonedPets>();

    public Pet? WithId(uint id) => pets.Find(pet => pet.Id == id);

    public Pet? CalledBy(uint summonItem) => pets.Find(pet => pet.SummonItem == summonItem);

    /// <summary>The usable slots of the pet bag: as many as the strongest pet can carry.</summary>
    public Slots Bag(GameData gameData)
    {
        var pages = pets.Select(pet => pet.Values.BagPages(gameData)).DefaultIfEmpty().Max();
        return Slots.PetBag with { End = Slots.PetBag.Start + PageCells * pages };
    }

    /// <summary>Their rows of the pets' buffs; none while they rest.</summary>
    public IEnumerable<TableRow> Gifts(GameData gameData) => Resting ? [] : pets.SelectMany(pet => pet.Values.Gifts(gameData));

    /// <summary>If no place is free, the pet that came first is removed.</summary>
    public void Add(Pet pet, int places)
    {
        while (pets.Count >= places) pets[0].LeaveMap();
        pets.Add(pet);
    }

    public void Remove(Pet pet) => pets.Remove(pet);

    public void Dismount() => pets.Find(pet => pet.Ridden)?.SetRidden(false);
}
