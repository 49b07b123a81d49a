/*
 * Checks that a player can be replaced by a titan model and turned back. The constructor supplies
 * an index, a base model, one part model under two paths and the tables that link items to them.
 * SetTitan starts loading, and InTitan turns true in a later frame; until then the person stays.
 * Setting null goes back at once, or drops a request that is still loading.
 */
using System.Text;
using VQ.Net;
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

public sealed class TitanTests : IDisposable
{
    private const int Helmet = 1, Armour = 2, Claws = 3, Shield = 4;

    private readonly PlayerStage stage = new();

    public TitanTests()
    {
        // Holds entries that must do no harm: a kind that is no number, one whose value is no
        // path, and an empty model. Names differ in case between the lists. An item's last number
        // is its place in modList, so the claws, with 2, get claw.mod, which is found as claw_R
        // and claw_L. The plate leads to a file that is not there.
        stage.Actors.Files["chars/titan/index.json"] = Encoding.UTF8.GetBytes("""
            {"kinds": {"3": "titan/t03.vqcm", "abc": "titan/x.vqcm", "4": 7},
             "parts": {"helm_h02_a.mod": "titan/part.vqcm", "HELM_h01_A.MOD": "titan/inner.vqcm", "claw_R.mod": "titan/part.vqcm", "claw_L.mod": "titan/part.vqcm",
                "face.mod": "titan/part.vqcm", "plate.mod": "titan/lost.vqcm"},
             "modList": [{"file": "HELM_h02_A.MOD"}, {"file": "plate.mod"}, {"file": "claw.mod"}, {}]}
            """);
        stage.Actors.Files["chars/titan/t03.vqcm"] = Base();
        stage.Actors.Files["chars/titan/part.vqcm"] = stage.Actors.Files["chars/titan/inner.vqcm"] = Part();
        Db.Store(People.Items((Helmet, 0, 7, 0), (Armour, 0, 3, 1), (Claws, 2, 6, 2), (Shield, 0, 6, 3)));
        // The first of the two rows stored below ends after the kind, so the table also has a row
        // without the later columns.
        var grades = Enumerable.Repeat("", 59).ToArray();
        grades[0] = "3";
        grades[3] = "face.mod";
        grades[9] = "1.5";
        grades[10] = "200";
        grades[33] = "2";
        grades[34] = "200";
        Db.Store(Db.Parse("TitanList", $$"""{"data":[["3"],["{{string.Join("\",\"", grades)}}"]]}"""));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_rider_is_shown_as_the_titan_and_as_a_person_again_afterwards()
    {
        var player = stage.Spawn();
        var own = player.Body!;
        // A stretched player shows whether the titan's own scale makes up for it.
        player.Node.Scale = new Vector3(1, 1.25f, 1);
        player.PlayMotion("walk");
        player.SetTitan(Look(120, Helmet, Armour, Claws));
        // Nothing has been loaded yet, so the person must still be there.
        Assert.False(player.InTitan);
        ActorStage.Until(() => player.InTitan);
        var titan = player.TitanModel!;
        // Model changes to the titan while Body stays the person, who is merely hidden. The motion
        // weapon 2 comes from the claws.
        Assert.Equal((titan, own, false, true, 2), (player.Model, player.Body, own.Visible, titan.Visible, player.MotionWeapon));
        Assert.Equal(2, player.Animator!.Motion);
        Assert.Equal(["helmet", "inner", "claw", "claw"],
            titan.Parts.Select(part => part.AttachNode switch { null => "helmet", "Bip01 Head" => "inner", _ => "claw" }));
        // Sub-models 7 and 3 give way to helmet and armour, whose items carry these numbers; 3
        // goes although the armour's model is lost. 1 and 5 are never drawn, which leaves 0 and 2.
        Assert.Equal(["body 0", "glove 2"], titan.Renders.Where(render => render.Part == null).Select(render => render.Mesh.Name));
        // The height is divided by the player's stretch: 0.95 / 1.25 = 0.76, which times 1.25 is
        // 0.95 again.
        Assert.Equal((0.95f, 0.95f / 1.25f, 3.25f), (titan.Node.Scale.X, titan.Node.Scale.Y, player.LabelHeightM));
        Assert.Equal(["[VQ] titan model chars/titan/lost.vqcm (file not found): not shown"], stage.Actors.Warnings);

        // A new object with equal contents must not load the titan again.
        player.SetTitan(Look(120, Helmet, Armour, Claws));
        ActorStage.Frames(5);
        Assert.Same(titan, player.TitanModel);
        player.SetTitan(null);
        Assert.Equal((own, true, 1.9f, false), (player.Model, own.Visible, player.LabelHeightM, player.InTitan));
        // The person is back at once, but the titan's reference is checked after two more frames.
        ActorStage.Frames(2);
        Assert.Equal(0, stage.Actors.Load("chars/titan/t03.vqcm")!.Refs - 1);
    }

    [Fact]
    public void A_resting_rider_puts_the_titans_weapon_away_and_takes_it_again()
    {
        var player = stage.Spawn();
        player.PlayStateMotion(40, 41, 42, true);
        player.SetTitan(Look(90, 0, 0, Claws));
        ActorStage.Until(() => player.InTitan);
        // The rest began before the titan came, so it must appear already in motion 41 and without
        // its claws.
        Assert.Equal((1, 41), (player.TitanModel!.Parts.Count, player.Animator!.Motion));      // only a face
        player.PlayStateMotion(40, 41, 42, false);
        // The face and a claw for each arm.
        ActorStage.Until(() => player.TitanModel!.Parts.Count == 3);
    }

    [Fact]
    public void A_titan_that_cannot_be_shown_or_is_no_longer_wanted_changes_nothing()
    {
        var player = stage.Spawn();
        // The table has no such grade, so one warning is logged and the person stays.
        player.SetTitan(new TitanLook { Kind = 3, Grade = 4 });
        ActorStage.Frames(20);
        Assert.False(player.InTitan);
        Assert.Equal(["[VQ] titan kind 3 grade 4 has no base object"], stage.Actors.Warnings);

        stage.Actors.Answers = false;
        player.SetTitan(Look(90, 0, 0, 0));
        ActorStage.Frames(5);
        // Withdrawn while the files are held back: their late answer must neither show the titan
        // nor keep a reference.
        player.SetTitan(null);
        stage.Actors.Answers = true;
        ActorStage.Frames(20);
        Assert.False(player.InTitan);
        Assert.Equal(0, stage.Actors.Load("chars/titan/t03.vqcm")!.Refs - 1);
    }

    private static TitanLook Look(int scale, int helmet, int body, int weapon)
    {
        var look = new TitanLook { Kind = 3, Grade = 1, Scale = scale };
        (look.Worn[TitanLook.HelMet], look.Worn[TitanLook.Body], look.Worn[TitanLook.Weapon]) = (helmet, body, weapon);
        return look;
    }

    /// <summary>Some sub-models, of which a worn item takes the place of one; 1 and 5 are never seen.</summary>
    private static byte[] Base()
    {
        var file = new VqcmFile();
        var root = file.Node("Bip01");
        // These are the nodes that face and claws are hung on.
        foreach (var name in new[] { "Bip01 Head", "Bip01 R Forearm", "Bip01 L Forearm" }) file.Node(name, root);
        foreach (var (name, number) in new[] { ("body", 0), ("face", 1), ("glove", 2), ("legs", 3), ("cloak", 5), ("hair", 7) })
            Puppet.Box(file.Rigid($"{name} {number}", file.Node(name, root, model: (byte)number)), new(-0.5f), new(0.5f), -1, _ => []);
        // One clip serves all these numbers, so the motions asked of the titan above are found.
        file.Motion(new VqcmClip("all", 10).Move("Bip01", 0, new(0, 1, 0)), 1, 2, 5, 41, 42);
        return file.Write();
    }

    private static byte[] Part()
    {
        var file = new VqcmFile();
        Puppet.Box(file.Rigid("part", file.Node("part")), new(-0.1f), new(0.1f), -1, _ => []);
        return file.Write();
    }
}
