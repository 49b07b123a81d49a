/*
 * Answers requests to raise a pet's grade or bring it back to life, and sets stamina and
 * friendship on command. Both requests run through Improve, which finds the summon item and the
 * material and leaves the rule itself to Upgraded or Revived; null from either means refusal. That
 * path rewrites the values saved in the item, so it wants the pet sealed. The stamina and
 * friendship commands work only on pets that are out.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Upgrades and revives sealed pets, and lets game masters set the values of those that are out.</summary>
public sealed class PetGrowthDesk(World world)
{
    private const uint NoPet = 1, BeyondLimit = 2; // why a game master's request failed

    private GameData GameData => world.GameData;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD3>(MP.PET, P.MP_PET_UPGRADE_SYN, (hero, request) => hero.Reply(MP.PET,
            Improve(hero, request.dwData1, request.dwData2, request.dwData3, Upgraded) ? P.MP_PET_UPGRADE_ACK : P.MP_PET_UPGRADE_NACK));
        routes.On<MSG_DWORD4>(MP.PET, P.MP_PET_REVIVAL_SYN, (hero, request) => hero.Reply(MP.PET,
            Improve(hero, request.dwData1, request.dwData2, request.dwData3, Revived) ? P.MP_PET_REVIVAL_ACK : P.MP_PET_REVIVAL_NACK));
        world.GameMasters.OnBody(P.MP_CHEAT_PET_STAMINA, 1, (master, body) => SetStamina(master, full: body.U8() != 0));
        world.GameMasters.On<MSG_DWORD>(P.MP_CHEAT_PET_FRIENDSHIP_SYN, SetFriendship);
        world.Orders.On("hungrypet", (hero, _) => SetStamina(hero, full: false));
    }

    private static bool Improve(Hero hero, uint summonItem, uint position, uint kind, Func<PetValues, int, PetValues?> improve)
    {
        if (hero.Dead || SummonedPets.Of(hero).CalledBy(summonItem) != null) return false;
        if (hero.Items.WithId(summonItem) is not { Pet: { } pet } item) return false;
        // The material may lie in the bag or among the mall items; the bag is searched first.
        if ((hero.Items.InBag(position, kind) ?? hero.MallItem(position, kind)) is not { } material) return false;
        // The new values are committed before the material is touched, so a refused or failed
        // change costs nothing.
        if (improve(pet, material.Kind) is not { } better || !hero.Items.Exchange().Replace(item with { Pet = better }).Commit())
            return false;
        hero.DiscardPiece(material);
        // Clients empty a cell of the bag unasked only for a trade.
        if (Slots.Bag.Has(material.Position) && material.Pieces == 1)
            hero.Send(MP.EXCHANGE, P.MP_EXCHANGE_REMOVE, new MSG_WORD { dwObjectID = hero.Id, wData = material.Position });
        return true;
    }

    private PetValues? Upgraded(PetValues pet, int material)
    {
        var fond = pet.Friendship == PetValues.Rule(GameData, "#MAX_FRIENDSHIP");
        // The plain stone fits at any friendship, the other item only at exactly the maximum. Both
        // are numbered by grade: a pet of grade 2 needs the first id plus 1.
        var fits = material == ItemIds.FirstPetStone + pet.Grade - 1 || fond && material == ItemIds.FirstPetUpgrade + pet.Grade - 1;
        if (!fits || pet.Dead || pet.Grade >= PetValues.TopGrade) return null;
        // Fed comes after the new grade is set, because the stamina limit is read by grade.
        // Friendship starts over at the default.
        return (pet with { Grade = (ushort)(pet.Grade + 1), Friendship = PetValues.Rule(GameData, "#DEFAULT_FRIENDSHIP") }).Fed(GameData);
    }

    private PetValues? Revived(PetValues pet, int material)
    {
        var fromMall = material == ItemIds.PetRevival;
        // The mall item revives any grade, while a stone must match it: the first id for grade 1,
        // the next for grade 2.
        if (!pet.Dead || !fromMall && material != ItemIds.FirstRevivalStone + pet.Grade - 1) return null;
        var friendship = PetValues.Rule(GameData, fromMall ? "#REVIVAL_FRIENDSHIP_SHOP" : "#REVIVAL_FRIENDSHIP");
        return (pet with { Dead = false, Friendship = friendship }).Fed(GameData);
    }

    private void SetStamina(Hero master, bool full)
    {
        foreach (var pet in SummonedPets.Of(master).Pets) pet.Change(full ? pet.Values.Fed(GameData) : pet.Values with { Stamina = 0 });
    }

    /// <summary>A pet without any friendship dies.</summary>
    private void SetFriendship(Hero master, MSG_DWORD request)
    {
        var pet = SummonedPets.Of(master).Pets.FirstOrDefault();
        if (pet == null || request.dwData > PetValues.Rule(GameData, "#MAX_FRIENDSHIP"))
        {
            var why = new MSG_DWORD { dwObjectID = master.Id, dwData = pet == null ? NoPet : BeyondLimit };
            master.Send(MP.CHEAT, P.MP_CHEAT_PET_FRIENDSHIP_NACK, why);
            return;
        }
        // Zero friendship kills the pet, and any other value also revives a dead one.
        pet.Change(pet.Values with { Friendship = request.dwData, Dead = request.dwData == 0 });
        master.Report(true);
        if (!pet.Values.Dead) return;
        // A pet that has just died can't stay out. Its item's values are then sent again, now
        // marked as not alive.
        pet.Seal();
        master.Send(MP.PET, P.MP_PET_ADDINFO, new RawBody(w =>
        {
            w.U32(master.Id);
            pet.Values.ToWire(pet.SummonItem, master.Id).Write(w);
        }));
    }
}
