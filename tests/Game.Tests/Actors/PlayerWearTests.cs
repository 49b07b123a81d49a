/*
 * Checks how worn items and costumes become the models a player shows, and that changing them
 * leaves neither gaps nor references behind. Each test gets its own instance, so the stage is set
 * up before it and disposed after it. Requests to the player are answered over later frames: a
 * test asks, runs frames, then looks. Turning stage.Actors.Answers off holds files back, which
 * lets a test overtake a request that is still open.
 */
namespace VQ.Game.Tests.Actors;

public sealed class PlayerWearTests : IDisposable
{
    private const string Man = "chars/player/man/part/", Woman = "chars/player/woman/part/";

    // Items: red robe, gold robe, sword, hat, helmet that hides the hair, other hair, wings, fists, one without a model, one that is lost.
    private const int Red = 1, Gold = 2, Sword = 3, Hat = 4, Helmet = 5, Hair = 6, Wings = 7, Fists = 8, Ring = 9, Lost = 10;

    /// <summary>
    /// Field initializers run before the constructor body, so the stage clears Db first and the
    /// tables stored below survive.
    /// </summary>
    private readonly PlayerStage stage = new();

    public PlayerWearTests()
    {
        Db.Store(People.Items((Red, 0, 2, 1), (Gold, 0, 2, 6), (Sword, 1, 5, 0), (Hat, 0, 6, 3), (Helmet, 0, 7, 3), (Hair, 0, 0, 2),
            (Wings, 0, 99, 4), (Fists, 2, 5, 5), (Ring, 3, -1, 0), (Lost, 0, 2, 9)));
        // Its first column is the item; then a flag for each place, and in column 15 whether the own hair shows.
        Db.Store(Db.Parse("AvatarEquip", """{"data":[["4","","","1","1","1","1","1","1","1","1","1","1","1","1","0"]]}"""));
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Each row gives sex, worn items by place, costume by place, then the expected hair, body,
    /// weapon type and dress count. In the last row the costume's gold robe (index 10) beats the
    /// worn red one, so body03 is expected and not body02.
    /// </summary>
    public static TheoryData<bool, int[], ushort[], string, string, int, int> Looks => new()
    {
        { false, [], [], "hair01", "body01", 0, 0 },
        { false, [0, Sword, Red], [], "hair01", "body02", 1, 0 },
        { false, [0, Ring, 0, Sword], [], "hair01", "body01", 3, 0 },       // the kind of weapon comes from the hand alone
        { false, [Hair], [], "hair02", "body01", 0, 0 },
        { true, [Hair], [], "hair01", "body01", 0, 1 },                     // women wear it as a hat
        { true, [Helmet], [], "nullhair_w", "body01", 0, 1 },
        { false, [0, 0, Lost], [], "hair01", "body01", 0, 0 },              // there is no such model
        { false, [0, 0, Red], [Hat, 0, 0, 0, 0, 0, 0, Wings, 0, 0, Gold, Hat], "nullhair_m", "body03", 0, 2 },
    };

    [Theory]
    [MemberData(nameof(Looks))]
    public void Items_and_costumes_make_the_look(bool woman, int[] worn, ushort[] costume, string hair,
        string body, int weapon, int dresses)
    {
        // Spawned directly, because stage.Spawn passes no costume and would load the default look
        // first.
        var player = ActorFactory.SpawnPlayer(woman, null);
        player.SetLookFromItems(worn, 0, 0, costume);
        ActorStage.Until(() => player.Loaded);
        var folder = woman ? Woman : Man;
        // Comparing tuples shows hair and body together when either is wrong.
        Assert.Equal(($"{folder}{hair}.vqcm", $"{folder}{body}.vqcm"),
            (player.PartFile(PlayerPart.Hair), player.PartFile(PlayerPart.Body)));
        Assert.Equal((weapon, dresses), (player.WeaponType, player.DressCount));
        // The last row is the one with more than seven costume places, and it has the wings at
        // index 7, so the length alone tells whether wings are expected.
        Assert.Equal(costume.Length > 7 ? Wings : 0, player.ShoulderItem);
        Assert.Equal(costume.Length > 7 ? 1 : 0, player.AnimatedDressCount);
    }

    [Theory]
    [InlineData(1, "fist01 on Bone_R")]
    [InlineData(2, "fist01 on Bone_R", "fist01_l on Bone_L")]
    [InlineData(5, "fist01 on Bone_L")]
    [InlineData(6, "fist01_l on Bip01 L Forearm")]      // there is no fist01_r
    [InlineData(11, "fist01 on Bip01 R Hand", "fist01 on Bip01 L Hand")]
    public void Weapons_go_into_the_hands_that_use_them(int type, params string[] expected)
    {
        var player = stage.Spawn();
        player.SetWeapon(type, "Fist01.MOD");
        ActorStage.Until(() => player.WeaponModelCount == expected.Length);
        // Leaves out the unattached parts and those on the head, so what remains is in the hands
        // or on a forearm. The order counts too: right before left for types 2 and 11.
        Assert.Equal(expected, player.Body!.Parts.Where(part => part.AttachNode is not (null or "Bip01 Head"))
            .Select(part => $"{Path.GetFileNameWithoutExtension(part.Asset.Rel)} on {part.AttachNode}"));
        // Hiding must work at once, so no frame runs before the count is read; showing again may
        // take frames.
        player.SetWeaponHidden(true);
        Assert.Equal(0, player.WeaponModelCount);
        player.SetWeaponHidden(false);
        ActorStage.Until(() => player.WeaponModelCount == expected.Length);
    }

    [Fact]
    public void The_last_requested_part_wins_even_if_it_is_the_default()
    {
        var player = stage.Spawn();
        // Keeps body02 unanswered while the default is asked for, so that its answer comes in too
        // late and must be dropped.
        stage.Actors.Answers = false;
        player.SetPart(PlayerPart.Body, "BODY02.MOD");
        ActorStage.Frames(3);
        player.SetPart(PlayerPart.Body, null);
        stage.Actors.Answers = true;
        ActorStage.Frames(20);
        Assert.Equal(Man + "body01.vqcm", player.PartFile(PlayerPart.Body));
        // Load takes a reference itself, which is subtracted; zero means that the overtaken
        // request holds none.
        Assert.Equal(0, stage.Actors.Load(Man + "body02.vqcm")!.Refs - 1);
    }

    [Fact]
    public void A_damaged_part_is_logged_once_and_replaced_by_the_default()
    {
        stage.Actors.Files[Man + "hair02.vqcm"] = [1, 2, 3];
        var player = stage.Spawn();
        // Goes to the damaged hair and back twice, and once more below: three requests, yet one
        // warning is expected.
        for (var i = 0; i < 2; i++)
        {
            player.SetHair(1);
            ActorStage.Frames(10);
            player.SetHair(0);
            ActorStage.Frames(10);
        }
        player.SetHair(1);
        ActorStage.Frames(10);
        Assert.Equal(Man + "hair01.vqcm", player.PartFile(PlayerPart.Hair));
        Assert.Equal(
        [
            $"[VQ] player part {Man}hair02.vqcm (VqcmException: not a VQCM package (too short)); the default Hair is used instead",
        ],
            stage.Actors.Warnings);
    }

    // A minute in which everything changes at random, often before the last change has come in.
    [Fact]
    public void Clothes_weapon_and_hair_change_without_a_flicker_or_a_leak()
    {
        // A fixed seed repeats the same order of changes, so a failure can be run again.
        var random = new Random(7);
        var player = stage.Spawn(worn: [0, Sword, Red]);
        // Taken once and used to the end: changes of clothes must go into this same body object.
        var drawn = player.Body!;
        var hair = 0;
        var body = 0;
        var item = 0;
        for (var frame = 0; frame < 3000; frame++)
        {
            stage.Actors.Answers = random.Next(3) > 0;
            if (random.Next(4) == 0)
            {
                hair = random.Next(2);
                // The item number doubles as the file index: Red is 1 and gives body02, Gold is 2
                // and gives body03, nothing gives body01.
                body = random.Next(3) switch { 0 => 0, 1 => Red, _ => Gold };
                item = random.Next(3) switch { 0 => 0, 1 => Sword, _ => Fists };
                player.SetLookFromItems([random.Next(2) * Hat, item, body], hair, 0,
                    [0, 0, 0, 0, 0, 0, 0, (ushort)(random.Next(2) * Wings)]);
            }
            if (random.Next(5) == 0) ActorAssets.Trim(0);       // so that files are read again
            if (random.Next(50) == 0) player.SetWeaponHidden(!player.WeaponHidden);
            ActorStage.Frames();
            var shown = drawn.Parts.Where(part => !part.Hidden).ToArray();
            // Exactly one visible part for each place in each frame: none would be a gap, two an
            // old part that stayed beside the new one.
            foreach (var slot in new[] { "hair", "face", "body", "hand", "foot" })
                Assert.Single(shown, part => Path.GetFileName(part.Asset.Rel).StartsWith(slot));
            Assert.All(shown, part => Assert.Equal(0, part.TexturesPending));
        }
        // Ends the random state, so that the last request can arrive in full before the final look
        // is compared.
        player.SetWeaponHidden(false);
        stage.Actors.Answers = true;
        ActorStage.Frames(100);
        Assert.Equal($"{Man}hair0{hair + 1}.vqcm", player.PartFile(PlayerPart.Hair));
        Assert.Equal($"{Man}body0{body + 1}.vqcm", player.PartFile(PlayerPart.Body));
        Assert.Equal(item == 0 ? 0 : item == Sword ? 1 : 2, player.WeaponModelCount);
        // Five body places, plus weapons, plus dresses; animated dresses are counted in DressCount
        // but are not among these parts. Two weapon models and two dresses, one of them animated,
        // make 5 + 2 + 2 - 1 = 8.
        Assert.Equal(5 + player.WeaponModelCount + player.DressCount - player.AnimatedDressCount, drawn.Parts.Count);

        player.Node.Destroy();
        ActorStage.Frames(2);
        // Must come before the count below, which allows a file no reference but the one its own
        // Load takes.
        PlayerGender.ResetAll();
        Assert.All(stage.Actors.Files.Keys.Where(path => path.EndsWith(".vqcm") && stage.Actors.Reads.ContainsKey(path)),
            path => Assert.Equal(1, stage.Actors.Load(path)!.Refs));
    }
}
