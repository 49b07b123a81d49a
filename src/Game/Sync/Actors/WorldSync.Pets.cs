/*
 * Gives pets a figure, plays their motions and speech, and switches their name labels. Spawn calls
 * SpawnPet, which turns to SpawnPetArt when the manifest lacks the model's package; a null from
 * either keeps the pet off the map. ShowsName reads the same names setting when a new actor is
 * introduced.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// Pets: their looks and their names.
public sealed partial class WorldSync
{
    private const string PetNamesKey = "vq.pet.names";

    /// <summary>Whether pets have names above them.</summary>
    public bool PetNamesVisible { get; private set; } = true;

    public void TogglePetNames()
    {
        PetNamesVisible = !PetNamesVisible;
        Settings.Set(PetNamesKey, PetNamesVisible ? 1 : 0);
        Settings.Save();
        // Pets already on the map need relabelling here, and dead ones stay without a label.
        foreach (var a in list)
            if (a is { Kind: WorldObjectKind.Pet, Actor: { } pet }) pet.ShowLabel = !a.Dead && ShowsName(a);
    }

    private ActorBase? SpawnPet(NetActor a, SEND_PET_TOTALINFO p)
    {
        if (GameTables.PetAppearance(p.TotalInfo.PetKind, p.TotalInfo.PetGrade) is not { } look) return null;
        if (a.Name == "") a.Name = look.Name;
        // With no manifest or no package name, the pet's own model is loaded without this check.
        if (Content.Manifest is { } manifest && look.Package != null && !manifest.Files.ContainsKey(look.Package)) return SpawnPetArt(p);
        var pet = ActorFactory.NewActor<PetActor>(actorRoot, $"Pet {look.Kind}");
        ActorSystem.Run(pet.Load(look));
        return pet;
    }

    /// <summary>A pet whose own model isn't there: as the monster that it is like.</summary>
    private MonsterActor? SpawnPetArt(SEND_PET_TOTALINFO p)
    {
        GameTables.PetArt(p.TotalInfo.PetKind, p.TotalInfo.PetGrade, out _, out _, out var monster);
        return monster >= 1 ? ActorFactory.SpawnMonster(monster, actorRoot) : null;
    }

    private void HandlePetState(uint master, uint pet, int motion, int speech)
    {
        // The pet's record must name this master, and a master other than the hero must be on the
        // map.
        if (Find(pet) is not { Obj.Pet: { } p } a || p.MasterID != master) return;
        if (master != session!.HeroId && Find(master) == null) return;
        if (motion > 0) (a.Actor as KindActor)?.PlayMotionIndex(motion, loop: false);
        if (speech > 0 && GameTables.PetSpeech(speech) is { } line) game!.Chat.ShowBalloon(pet, line);
    }
}
