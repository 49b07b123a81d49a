/*
 * Checks how packages and materials are found, shared, counted and dropped. Files come from an
 * ActorStage, whose Reads tell how often each path was really asked for, so a test can distinguish
 * a cached answer from a new load. Loads are coroutines that advance with the stage's frames, and
 * each successful one hands its asker a reference that must be released.
 */
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

public sealed class ActorAssetsTests
{
    /// <summary>
    /// Backslashes become slashes and a ".." removes the folder before it; where none is left, it
    /// stays in front. Single dots and doubled slashes are kept as they are.
    /// </summary>
    [Theory]
    [InlineData(@"a\b\..\c", "a/c")]
    [InlineData("../x", "../x")]
    [InlineData("a/../../x", "../x")]
    [InlineData("./a//b", "./a//b")]
    public void Paths_are_normalized(string path, string normal) => Assert.Equal(normal, ActorIO.Normalize(path));

    /// <summary>
    /// Such paths are refused before any read, as the empty Reads show, and look to the caller like
    /// a missing file. The first one climbs three folders out of two, which leaves "../secret".
    /// </summary>
    [Theory]
    [InlineData("chars/mon/../../../secret")]
    [InlineData("/etc/passwd")]
    [InlineData(@"C:\secret\..\x")]
    [InlineData(@"..\secret")]
    public void Names_in_files_cant_lead_out_of_the_content(string path)
    {
        using var stage = new ActorStage();
        Assert.Null(stage.Load(path));
        Assert.Equal("file not found", ActorAssets.ErrorOf(path));
        Assert.Empty(stage.Reads);
    }

    [Fact]
    public void All_who_ask_share_one_load_even_when_the_first_of_them_goes()
    {
        using var stage = new ActorStage { Answers = false };
        var (first, second) = (new Node("first").Add<Asker>(), new Node("second").Add<Asker>());
        first.Ask(ActorStage.Figure);
        // This normalizes to the same path as Figure, so both askers wait for one package.
        second.Ask("chars/mon/1/../1/puppet.vqcm");
        ActorStage.Frames();
        // The asker that began the load goes while the file is held back; the load must not go
        // with it, and no reference may be counted for it.
        first.Node.Destroy();
        stage.Answers = true;
        ActorStage.Until(() => second.Got != null);
        Assert.Null(first.Got);
        Assert.Equal((1, 1), (stage.Reads[ActorStage.Figure], second.Got!.Refs));
        ActorAssets.Release(second.Got);
        // A release too many leaves the count at 0 rather than below.
        ActorAssets.Release(second.Got);
        Assert.Equal(0, second.Got.Refs);
    }

    /// <summary>
    /// Reads has an entry for each path once its read begins, so the fifth load is seen waiting.
    /// None of these files exists: a failed load gives its place to the next one as well.
    /// </summary>
    [Fact]
    public void At_most_four_packages_load_at_once()
    {
        using var stage = new ActorStage { Answers = false };
        for (var i = 0; i < 5; i++) ActorSystem.Run(ActorAssets.Load($"{i}.vqcm", _ => { }));
        ActorStage.Frames(3);
        Assert.Equal(4, stage.Reads.Count);
        stage.Answers = true;
        ActorStage.Until(() => stage.Reads.Count == 5);
    }

    /// <summary>
    /// The error is kept with the path, so the second request for the bad file reads nothing.
    /// Failures counts the two packages, not the three requests.
    /// </summary>
    [Fact]
    public void A_failed_package_tells_why_and_is_not_tried_again()
    {
        using var stage = new ActorStage();
        stage.Files["bad.vqcm"] = new byte[100];
        var failures = ActorAssets.Failures;
        Assert.Null(stage.Load("bad.vqcm"));
        Assert.Null(stage.Load("bad.vqcm"));
        Assert.Null(stage.Load("none.vqcm"));
        Assert.Equal(("VqcmException: not a VQCM package", "file not found"),
            (ActorAssets.ErrorOf("bad.vqcm"), ActorAssets.ErrorOf("none.vqcm")));
        Assert.Equal((1, 2), (stage.Reads["bad.vqcm"], ActorAssets.Failures - failures));
    }

    /// <summary>
    /// The loop loads one package more than may be kept and releases each at once. The same bytes
    /// under another path make a package of their own, with two meshes each, and dropping a package
    /// removes its meshes too.
    /// </summary>
    [Fact]
    public void Unused_packages_stay_until_there_are_too_many()
    {
        using var stage = new ActorStage();
        var meshes = Mesh.Loaded.Count;
        for (var i = 0; i <= ActorAssets.KeepUnreferenced; i++)
        {
            stage.Files[$"{i}.vqcm"] = stage.Files[ActorStage.Figure];
            ActorAssets.Release(stage.Load($"{i}.vqcm"));
        }
        Assert.Equal((ActorAssets.KeepUnreferenced, 2 * ActorAssets.KeepUnreferenced), (ActorAssets.Count, Mesh.Loaded.Count - meshes));
        stage.Load("1.vqcm");
        stage.Load("0.vqcm");       // the oldest had to go
        Assert.Equal((1, 2), (stage.Reads["1.vqcm"], stage.Reads["0.vqcm"]));
    }

    /// <summary>
    /// Stepping the load by hand opens a gap in which the package has arrived but its asker has not
    /// yet run again. Trim(0) in that gap must spare it, or the asker would get a package without
    /// meshes.
    /// </summary>
    [Fact]
    public void A_package_that_has_just_come_is_not_dropped_before_its_asker_has_it()
    {
        using var stage = new ActorStage();
        PackageAsset? got = null;
        var loads = ActorAssets.Loads;
        using var asker = new CoStepper(ActorAssets.Load(ActorStage.Figure, asset => got = asset));
        asker.Step();
        ActorStage.Until(() => ActorAssets.Loads > loads);
        ActorAssets.Trim(0);
        asker.Step();
        Assert.NotEmpty(got!.Meshes);
        ActorAssets.Release(got);
    }

    /// <summary>
    /// The material's name is no part of the key, so two materials with equal settings share one.
    /// The blend flag alone changes nothing while transparency is 0; at 0.5 the key holds 127, as
    /// 127.5 is cut off.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "a.png|0|255|0", 2000)]
    [InlineData(Vqcm.MatAlphaBlend, 0, 0, "a.png|0|255|0", 2000)]
    [InlineData(Vqcm.MatAlphaBlend, 0, 0.5f, "a.png|1|127|0", 3000)]
    [InlineData(Vqcm.MatAdditive, 0, 0, "a.png|3s|255|0", 3050)]
    [InlineData(Vqcm.MatSubtractive | Vqcm.MatTwoSided, 0, 0, "a.png|22s|255|0", 3050)]
    [InlineData(Vqcm.MatSelfIllum, Vqcm.TexHasAlpha, 0, "a.png|0s|255|0", 2000)]
    [InlineData(0, Vqcm.TexHasAlpha | Vqcm.TexFromTif, 0, "a.png|0c|255|0", 2450)]
    [InlineData(0, 0, 0, "a.png|0z|255|40", 2000, Vqcm.MeshNoZWrite | 50 << 24)]
    public void Equal_surfaces_share_a_material(uint flags, uint texFlags, float transparency, string key, int queue, uint meshFlags = 0)
    {
        using var stage = new ActorStage();
        var file = new VqcmFile();
        var node = file.Node("root");
        file.Material("one", "a.png", flags, texFlags, transparency);
        file.Material("another", "a.png", flags, texFlags, transparency);
        Puppet.Box(file.Rigid("box", node, meshFlags), default, Vector3.One, 0, _ => []);
        stage.Files["box.vqcm"] = file.Write();

        var asset = stage.Load("box.vqcm")!;
        var one = ActorMaterials.Acquire(asset, 0, asset.Data.Meshes[0]);
        var another = ActorMaterials.Acquire(asset, 1, asset.Data.Meshes[0]);
        Assert.Same(one, another);
        Assert.Equal((key, queue), (one.Key, one.Mat!.Queue));
        // Each Acquire needs its own Release: the material outlives the first and dies with the
        // second.
        ActorMaterials.Release(one);
        Assert.True(one.Mat.Alive);
        ActorMaterials.Release(one);
        Assert.False(one.Mat.Alive);
    }

    private sealed class Asker : Component
    {
        public PackageAsset? Got { get; private set; }

        /// <summary>
        /// The coroutine belongs to this component, so it ends when the node is destroyed and Got
        /// stays null.
        /// </summary>
        public void Ask(string rel) => Start(ActorAssets.Load(rel, asset => Got = asset));
    }
}
