/*
 * Carries out what a client asks for its hero's summoned pets. A pet named by id is looked up only
 * among that hero's own, so requests can't reach another's pet. Riding and resting exclude each
 * other: a resting pet can't be mounted, and a rest dismounts the rider. Potions and apples take
 * different ways in, but both end in Feed.
 */
using System.Numerics;
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A master's requests for a summoned pet: moving, riding, feeding and resting it, and opening its bag.</summary>
public sealed class PetDesk(World world)
{
    private const int FeedApple = 235;
    private const float Leash = 4_000; // cm from its master

    public void Open(Routes<Hero> routes)
    {
        routes.On<MOVE_ONETARGETPOS>(MP.MOVE, P.MP_MOVE_PET_ONETARGET, Lead);
        routes.On<MSG_DWORD>(MP.PET, PetSession.MountHorse, (hero, request) => Ride(hero, request.dwData, mount: true));
        routes.On<MSG_DWORD>(MP.PET, PetSession.DismountHorse, (hero, request) => Ride(hero, request.dwData, mount: false));
        routes.On<MSGBASE>(MP.PET, P.MP_PET_REST_ON, (hero, _) => Rest(hero, rests: true));
        routes.On<MSGBASE>(MP.PET, P.MP_PET_REST_OFF, (hero, _) => Rest(hero, rests: false));
        routes.On<MSGBASE>(MP.PET, P.MP_PET_USE_SKILL_SYN, (hero, _) => hero.Reply(MP.PET, P.MP_PET_USE_SKILL_NACK)); // no pet here has one
        routes.On<MSG_DWORD>(MP.ITEM, P.MP_ITEM_PETINVEN_INFO_SYN, ShowBag);
        routes.On<MSG_DWORD3>(MP.PET, FeedApple, GiveApple);
        // A potion names no pet, so the one with the least stamina eats. With none summoned MinBy
        // gives null, which Feed refuses.
        world.Uses.On(kind => kind.Kind == ItemKind.PetPotion,
            use => Feed(use, SummonedPets.Of(use.Hero).Pets.MinBy(pet => pet.Values.Stamina)));
        world.Events.Fell += (hero, _) => SummonedPets.Of(hero).Dismount();
    }

    private static Pet? Named(Hero hero, uint id) => SummonedPets.Of(hero).WithId(id);

    private void Lead(Hero hero, MOVE_ONETARGETPOS request)
    {
        // The leash is measured from the hero to the target point. A request that fails here is
        // dropped without an answer.
        if (Named(hero, request.dwMoverID) is not { } pet || Vector2.Distance(request.tPos.ToPoint(), hero.Walk.At(world.Now)) > Leash)
            return;
        pet.Walk = new([request.sPos.ToPoint(), request.tPos.ToPoint()], hero.Speed, world.Now);
        var step = new MOVE_ONETARGETPOS_FROMSERVER { dwObjectID = pet.Id, sPos = request.sPos, tPos = request.tPos };
        // The master's client has already moved the pet, so only other heroes who see it are told.
        foreach (var witness in hero.Place!.Heroes)
            if (witness != hero && witness.InSight.Contains(pet)) witness.Send(MP.MOVE, P.MP_MOVE_ONETARGET, step);
    }

    private static void Ride(Hero hero, uint id, bool mount)
    {
        if (Named(hero, id) is not { } pet || !PetSession.CanMount(pet.Values.Kind)) return;
        if (mount && (hero.Dead || pet.Resting))
        {
            hero.Reply(MP.PET, P.MP_PET_REST_NACK);
            return;
        }
        // Clears an earlier mount first, so that he doesn't ride two pets at once.
        if (mount) SummonedPets.Of(hero).Dismount();
        pet.SetRidden(mount);
    }

    private static void Rest(Hero hero, bool rests)
    {
        var summoned = SummonedPets.Of(hero);
        // One pet with stamina left is enough, and then all of them change, even exhausted ones.
        // Without pets Any is false, so the request is refused.
        if (!summoned.Pets.Any(pet => pet.Values.Stamina > 0))
        {
            hero.Reply(MP.PET, P.MP_PET_REST_NACK);
            return;
        }
        if (rests) summoned.Dismount();
        foreach (var pet in summoned.Pets) pet.Resting = rests;
        hero.RecalculatePowers();
        hero.Reply(MP.PET, rests ? P.MP_PET_REST_ON_ACK : P.MP_PET_REST_OFF_ACK);
    }

    private static void ShowBag(Hero hero, MSG_DWORD request)
    {
        if (Named(hero, request.dwData) == null) hero.Refuse(P.MP_ITEM_PETINVEN_INFO_NACK);
        else hero.Send(MP.ITEM, P.MP_ITEM_PETINVEN_INFO_ACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            // An empty position still writes a blank record, which keeps the items after it in
            // their places.
            foreach (var position in Slots.PetBag.Positions) (hero.Items.At(position)?.ToWire() ?? new()).Write(w);
            w.U32(0); // clients wait for four bytes more, and read nothing from them
        }));
    }

    private void GiveApple(Hero hero, MSG_DWORD3 request)
    {
        var apple = hero.Items.InBag(request.dwData2, ItemIds.PetApple);
        // The item found must also bear the id the client sent, so an outdated request is refused.
        // A missing apple fails the same test, as null equals no id.
        if (!hero.Dead && Named(hero, request.dwData1) is { } pet && apple?.Id == request.dwData3 && hero.KindOf(apple) is { } kind)
            Feed(new(hero, apple, kind), pet);
        else hero.Refuse(P.MP_ITEM_USE_NACK);
    }

    /// <summary>Food gives back a share of the most stamina, in per cent.</summary>
    private void Feed(ItemUse use, Pet? pet)
    {
        // Tested before Accept, so that no food is accepted for a pet that can't gain from it.
        if (pet == null || pet.Values.Stamina >= pet.Values.MostStamina(world.GameData))
        {
            use.Refuse();
            return;
        }
        use.Accept();
        // With a most of 5000 and a LifeRecover of 20, the pet regains 5000 * 20 / 100 = 1000.
        // Change also saves the values in the summoning item, unless the pet is lent, and tells
        // the master.
        pet.Change(pet.Values.Plus(world.GameData, pet.Values.MostStamina(world.GameData) * use.Kind.LifeRecover / 100));
    }
}
