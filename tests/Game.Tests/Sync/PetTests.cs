/*
 * Summons a pet at a given distance from a standing hero, lets time pass and measures where it
 * comes to rest. The room a pet leaves depends on how far its model reaches forward, so AddFiles
 * packs two simple animals of different length. Summon must wait for the model before anything is
 * measured.
 */
using VQ.Game.Tests.Actors;
using VQ.Net;
using VQ.SampleContent;
using TableFiles = VQ.Data.Tests.TableFiles;

namespace VQ.Game.Tests.Sync;

/// <summary>How the hero's pets follow the hero.</summary>
public sealed class PetTests() : FightTest(Tables)
{
    /// <summary>
    /// Whistle is the item that ties a summoned pet to its entry among the owned ones; the resting
    /// test relies on both carrying the same number.
    /// </summary>
    private const uint Pet = 700, Whistle = 5;
    private const ushort Cub = 4, Horse = 53;
    private const float HorseFront = 130, Cell = 50; // cm

    private static void Tables() =>
        TableFiles.Store("PetList", $"{Cub}|cub|0|12|cub.chx|cub.chx|cub.chx|1", $"{Horse}|horse|0|12|horse.chx|horse.chx|horse.chx|1");

    private protected override void AddFiles(Action<string, byte[]> add)
    {
        add("chars/pet/cub.vqcm", Animal(0.3f));
        add("chars/pet/horse.vqcm", Animal(HorseFront / 100));
    }

    /// <summary>
    /// Builds a box on a single bone, reaching from front metres before the root to 0.3 m behind
    /// it. The motions turn nothing and only have to exist.
    /// </summary>
    private static byte[] Animal(float front)
    {
        var file = new VqcmFile();
        var root = file.Node("root");
        Puppet.Box(file.Skinned("body"), new(-0.2f, 0, -front), new(0.2f, 1, 0.3f), file.Material("skin", "skin.png"), _ => [(root, 1)]);
        foreach (var motion in (int[])[1, 2, 4]) file.Motion(new VqcmClip("motion", 10).Turn("root", 0, 0), motion);
        return file.Write();
    }

    private NetActor Summon(ushort kind, int away)
    {
        var pet = new SEND_PET_TOTALINFO
        {
            MasterID = HeroId,
            TotalInfo = { PetKind = kind, PetGrade = 1, bAlive = 1, PetSummonItemDBIdx = Whistle },
            MoveInfo = new() { CurPos = new((ushort)(Place + away), Place) },
        };
        pet.BaseObjectInfo.dwObjectID = Pet;
        Tell(MP.USERCONN, P.MP_USERCONN_PET_ADD, pet);
        var seen = Sync.Find(Pet)!;
        Until(() => seen.Actor!.Loaded);
        return seen;
    }

    private float Away(NetActor pet) => MapPoints.FlatDistance(pet.Pos, Sync.HeroPositionCm);

    /// <summary>
    /// A pet that is near enough stays: both kinds keep their 150. From 600 the cub comes up to 110
    /// and the horse to 130 + 70 = 200. A horse at 30 would stand in the hero, so it moves out to
    /// 200.
    /// </summary>
    [Theory]
    [InlineData(Cub, 150, 150)]
    [InlineData(Cub, 600, 110)]
    [InlineData(Horse, 150, 150)]
    [InlineData(Horse, 600, HorseFront + 70)]       // its head stays before the hero
    [InlineData(Horse, 30, HorseFront + 70)]        // the hero has stopped where it stands
    public void A_pet_follows_and_leaves_room_for_the_hero(ushort kind, int from, float to)
    {
        var pet = Summon(kind, from);
        Seconds(3);
        Assert.False(pet.Moving);
        // Pets may stop up to one cell of the walking grid short or far.
        Assert.InRange(Away(pet), to - Cell, to + Cell);
        if (kind == Horse) Assert.True(Away(pet) >= HorseFront);
    }

    [Fact]
    public void A_resting_pet_follows_only_from_afar()
    {
        // The rest flag must be known before the pet appears. At 600 cm it then doesn't move at
        // all, and from 1600 it comes up as close as one that isn't resting.
        Client.Pets.AddOwned(new() { PetSummonItemDBIdx = Whistle, bRest = 1 });
        var pet = Summon(Cub, 600);
        Seconds(2);
        Assert.Equal(600, Away(pet));
        pet.Pos.X = Place + 1600;
        Seconds(6);
        Assert.InRange(Away(pet), 110 - Cell, 110 + Cell);
    }
}
