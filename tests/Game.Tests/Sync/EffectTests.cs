/*
 * Plays effects on monsters, players and the hero and counts the lights and models that they bring
 * into the scene. Tables writes small scripts, AddFiles supplies their model packages, and the
 * tests start effects through FxQueue, the persistent effects or server messages. Script times are
 * in frames of a thirtieth of a second, so most waits lie just before or after such a time. Tests
 * that count models preload the package first, since a late model would spoil the count.
 */
using VQ.Data.Tests;
using VQ.Game.Tests.Actors;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>What effect scripts bring into the scene, and that nothing of it stays.</summary>
public sealed class EffectTests() : FightTest(Tables)
{
    private const string Package = "chars/skillfx/puppet.vqcm", Blow = "chars/skillfx/slash.vqcm";
    private const int Flash = 10, Aura = 11, Ghost = 12, Swarm = 13, Ring = 14, Slash = 15, Robe = 500, SetKind = 9;

    private static void Tables()
    {
        // The last cell is JSON whose quotes are escaped by backslashes within the table. "next"
        // names the script that takes over at the end.
        static string Script(string name, int end, string keys, string next = "") =>
            $"{name}|0|{end}|||{{\\\"keys\\\":[{keys}],\\\"next\\\":\\\"{next}\\\"}}";
        // Comes at frame 15, so after 0.5 s, and with a stop of -1 lasts until its script ends.
        // Lengths are in cm: a radius of 300 becomes a range of 3, and a height of 100 becomes 1.
        const string light = "{\\\"light\\\":true,\\\"caster\\\":true,\\\"linked\\\":true,\\\"frame\\\":15,\\\"stop\\\":-1,\\\"radius\\\":300,\\\"alpha\\\":1,\\\"pos\\\":[0,100,0]}";
        const string puppet = "{\\\"package\\\":\\\"puppet\\\",\\\"model\\\":\\\"puppet\\\",\\\"caster\\\":true,\\\"frame\\\":0,\\\"stop\\\":30,\\\"alpha\\\":1,\\\"fadeFrame\\\":15,\\\"fadeMs\\\":500,\\\"scale\\\":[2,2,2]}";
        TableFiles.Store("basic_fx",
            Script("flash", 45, light),
            Script("aura", 30, light, "aura2"),
            Script("aura2", 30, puppet),
            Script("swarm", 30, string.Join(',', Enumerable.Repeat(light, 60))),
            Script("ring", 30, puppet),
            Script("slash", 30, puppet.Replace("puppet", "slash")));
        // Joins the numbers that the game plays to script names; 75 is the one that loot sets off.
        TableFiles.Store("effect_list", $"{Flash}|flash|", $"{Aura}|aura|", $"{Ghost}|ghost|", $"{Swarm}|swarm|", $"{Ring}|ring|", $"{Slash}|slash|",
            "18|aura|", "75|flash|");
        // A set of one piece, with the effect that follows "aura".
        TableFiles.Store("itemlist", $"{Robe}{new string('|', 55)}{SetKind}");
        // The bars put the set's kind in cell 1 and its effect in cell 16. The robe carries the
        // same kind in cell 55 of its own row, which ties the two together.
        TableFiles.Store("setitem_opt", $"1|{SetKind}{new string('|', 15)}aura{new string('|', 20)}1");
    }

    /// <summary>
    /// Called before the map is entered. Both packages hold the same puppet, but under two paths
    /// they count as different models.
    /// </summary>
    private protected override void AddFiles(Action<string, byte[]> add)
    {
        add(Package, Puppet.File().Write());
        add(Blow, Puppet.File().Write());
        foreach (var (path, file) in People.Files()) add(path, file);
    }

    private static int Lights => Scene.All<PointLight>().Count;

    /// <summary>
    /// Only active nodes count, because models that have finished may be kept for reuse.
    /// </summary>
    private static int Models => Scene.All<ActorModel>().Count(model => model.Node is { Name: "puppet", ActiveInHierarchy: true });

    /// <summary>
    /// The light is due at 0.5 s and goes at 1.5 s. The wolf at 4100 cm puts it at 41, and the move
    /// of 300 cm takes it to 44.
    /// </summary>
    [Fact]
    public void A_flash_comes_at_its_frame_follows_its_bearer_and_goes()
    {
        var wolf = Monster(Wolf, 100);
        FxQueue.Play(Wolf, Flash);
        Seconds(0.48);
        Assert.Equal(0, Lights);
        Seconds(0.1);
        var light = Assert.Single(Scene.All<PointLight>());
        Assert.Equal((3f, 41f, wolf.Actor!.Root.WorldPosition.Y + 1),
            (light.Range, light.Node.WorldPosition.X, light.Node.WorldPosition.Y));
        wolf.Actor.PositionCm += new Vector3(300, 0, 0);
        Seconds(0.85);
        Assert.Equal(44, light.Node.WorldPosition.X, 0.01f);
        Seconds(0.15);
        Assert.Equal(0, Lights);        // 45 frames less 15
    }

    [Fact]
    public void The_glow_of_rest_ends_with_the_hero_who_rests()
    {
        Assert.True(Sync.SetManualRest(true));
        Assert.True(Sync.HasObjectFx(HeroId, FxQueue.KeyState));
        Tell(MP.CHAR, P.MP_CHAR_YOUAREDIED, new MSGBASE(HeroId));
        Assert.False(Sync.HasObjectFx(HeroId, FxQueue.KeyState));
        Assert.False(Sync.HeroAvatar!.InStateMotion(37));
    }

    /// <summary>
    /// The scene's camera outlives a hero's stay, so entering the world has to reset it.
    /// </summary>
    [Fact]
    public void The_camera_of_a_titan_does_not_wait_for_the_next_hero()
    {
        WorldScene.I!.Cam!.SetTitanCamera(titan: true, 2500); // the last hero left while riding a titan
        Sync.Enter(Client, Client.World!);
        Until(() => Sync.Ready);
        Assert.False(WorldScene.I.Cam!.TitanCam);
    }

    /// <summary>
    /// The light of "aura" comes at 0.5 s, and at 1 s "aura2" takes over with its model. Replacing
    /// the effect clears both at once, and the flash then needs its own 0.5 s. When the wolf
    /// leaves, its light goes long before the script's end.
    /// </summary>
    [Fact]
    public void A_lasting_effect_goes_on_until_it_is_replaced_or_its_bearer_leaves()
    {
        Preload(Package);
        Monster(Wolf, 100);
        FxQueue.Add(Wolf, 5, Aura);
        Seconds(0.7);
        Assert.Equal((1, 0, true), (Lights, Models, Sync.HasObjectFx(Wolf, 5)));
        Seconds(0.5);
        Assert.Equal((0, 1), (Lights, Models));         // handed over
        FxQueue.Add(Wolf, 5, Flash);
        Seconds(0.1);
        Assert.Equal((0, 0), (Lights, Models));
        Seconds(0.5);
        Assert.Equal(1, Lights);
        Tell(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = Wolf });
        Seconds(0.1);
        Assert.Equal((0, false), (Lights, Sync.HasObjectFx(Wolf, 5)));
    }

    /// <summary>
    /// The script lasts 1 s but the three rounds take 2.1 s, so the effect has to go on or start
    /// anew once the player is shown again. Hiding a single player works the same way as the option
    /// for all.
    /// </summary>
    [Fact]
    public void Effects_of_worn_items_play_only_while_the_player_is_visible()
    {
        Preload(Package);
        var rival = Player(Rival, 300);
        Until(() => rival.Actor!.Loaded);
        Sync.Current!.PersistentEffects.AddScript(Rival, 40, "ring", aura: true);
        foreach (var hidden in (int[])[0, 1, 0])
        {
            Settings.Set(GameOptions.HidePlayersKey, hidden);
            Seconds(0.7);
            Assert.Equal(1 - hidden, Models);
        }
        Sync.SetPlayerVisible(Rival, false);
        Seconds(0.1);
        Assert.Equal(0, Models);
    }

    /// <summary>
    /// The look has to be refreshed by hand, because the robe is put straight into the record.
    /// </summary>
    [Fact]
    public void The_light_of_worn_clothes_is_off_in_a_titan_and_comes_back_after_the_ride()
    {
        var look = new TitanLook();
        Player(Rival, 300).Obj!.Character!.TotalInfo.WearedItemIdx[0] = Robe;
        Sync.RefreshPlayerLook(Rival);
        foreach (var rides in (bool[])[false, true, false])
        {
            Client.Titan.PlayerSeen(Rival, rides, look);
            Client.Titan.LookChanged(Rival, look);
            Assert.Equal(!rides, Sync.HasObjectFx(Rival, 32));
        }
    }

    /// <summary>
    /// Of the 60 lights in the swarm only 46 appear beside the 50 models, 96 things in all. The
    /// first count is taken after a full round, so what is loaded once and kept doesn't look like a
    /// leak.
    /// </summary>
    [Fact]
    public void A_crowd_of_effects_stays_bounded_and_the_tenth_leaves_no_more_behind_than_the_first()
    {
        (int, int, int, int, int) Play()
        {
            for (var i = 0; i < 50; i++) FxQueue.Play(HeroId, Ring);
            FxQueue.Play(HeroId, Swarm);
            Seconds(0.7);
            Assert.Equal((46, 50), (Lights, Models));
            Seconds(2);
            Assert.Equal((0, 0), (Lights, Models));
            return World.MapWorld.Count();
        }
        Preload(Package);
        var first = Play();
        for (var i = 2; i <= 10; i++) Play();
        Assert.Equal(first, Play());
    }

    /// <summary>
    /// Strike waits until its model has gone before it returns, so getting the same object twice
    /// proves that it was kept and reused in spite of the 100 rings before.
    /// </summary>
    [Fact]
    public void After_a_crowd_has_arrived_the_models_of_a_fight_are_kept_for_its_next_blow()
    {
        Preload(Package);
        Preload(Blow);
        for (var i = 0; i < 100; i++) FxQueue.Play(HeroId, Ring);
        Seconds(2);
        Assert.Same(Strike(), Strike());

        ActorModel Strike()
        {
            FxQueue.Play(HeroId, Slash);
            Seconds(0.1);
            var model = Scene.All<ActorModel>().Single(model => model.Node is { Name: "slash", ActiveInHierarchy: true });
            Seconds(2);
            return model;
        }
    }

    [Fact]
    public void Loot_flashes_on_the_hero()
    {
        var loot = new MSG_ITEM_RAREITEM_GET { RareItemBase = new() { Id = 1, InfoIdx = 1 } };
        Tell(MP.ITEM, P.MP_ITEM_MONSTER_RAREOBTAIN_NOTIFY, loot);
        Assert.Equal("75 flash", Sync.LastNumEffect);
    }

    /// <summary>
    /// The fade takes 0.5 s, so halfway the alpha of 0.8 is down to 0.4. Start and stop are the
    /// same frame here, yet the visual still lives 0.1 s.
    /// </summary>
    [Fact]
    public void Things_fade_as_their_script_says()
    {
        var fades = new SkillFxInfo.Visual { frame = 10, stop = 10, fadeFrame = 10, fadeMs = 500, alpha = 0.8f };
        Assert.Equal([0.8f, 0.4f, 0], new[] { 0, 0.25, 0.5 }.Select(since => FxVisual.AlphaAt(fades, since)));
        Assert.Equal(0.1, FxVisual.Lifetime(fades, 45));
        fades.fadeIn = true;
        Assert.Equal(0.4f, FxVisual.AlphaAt(fades, 0.25));
    }

    /// <summary>
    /// The option hides only snow: the flowers of map 9 in state 2 come even when it is set.
    /// </summary>
    [Theory]
    [InlineData(17, 0, false, "snow")]
    [InlineData(17, 0, true, null)]
    [InlineData(17, 2, false, "snow")]
    [InlineData(6, 0, false, "snow")]
    [InlineData(9, 0, false, null)]
    [InlineData(9, 2, true, "login_flower01")]
    [InlineData(9, 3, false, null)]
    public void Each_map_has_its_weather(int map, int state, bool hideSnow, string? model) =>
        Assert.Equal(model, Weather.WeatherEffect(map, state, hideSnow));
}
