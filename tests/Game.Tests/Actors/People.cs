/*
 * Builds the in-memory packages, descriptions and item table from which the tests load dressed
 * players. Files puts them together for both genders under the paths the stage serves, and makes
 * them anew on each call, so a test can alter its own set. The skeleton and the skinned parts go
 * through Rig and so have the same bones in the same places, while rigid parts have a root of
 * their own. The skeleton's motions are small hand-made clips, each filed under several numbers.
 */
using System.Text;
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

/// <summary>The files of players made of boxes: skeletons with their motions, clothes, weapons and lists.</summary>
internal static class People
{
    private const string Skin = "e0b48c.png", Cloth = "3c6ea0.png", Dark = "2a2420.png", Steel = "c8d0d8.png";

    /// <summary>
    /// Places are relative to the parent, and a parent has to stand before its children, because
    /// Rig looks it up while adding them. Added up, a foot is at 0.95 - 0.05 - 0.42 - 0.42 = 0.06 m
    /// and the head at 1.58 m. The right side is at -x, and the figure faces -z.
    /// </summary>
    private static readonly (string Name, string? Parent, Vector3 At)[] rig =
    [
        ("Bip01", null, new(0, 0.95f, 0)), ("Bip01 Pelvis", "Bip01", default),
        ("Bip01 Spine", "Bip01 Pelvis", new(0, 0.10f, 0)), ("Bip01 Spine1", "Bip01 Spine", new(0, 0.15f, 0)),
        ("Bip01 Spine2", "Bip01 Spine1", new(0, 0.15f, 0)), ("Bip01 Neck", "Bip01 Spine2", new(0, 0.15f, 0)),
        ("Bip01 Head", "Bip01 Neck", new(0, 0.08f, 0)),
        ("Bip01 R UpperArm", "Bip01 Spine2", new(-0.20f, 0.10f, 0)), ("Bip01 L UpperArm", "Bip01 Spine2", new(0.20f, 0.10f, 0)),
        ("Bip01 R Forearm", "Bip01 R UpperArm", new(0, -0.28f, 0)), ("Bip01 L Forearm", "Bip01 L UpperArm", new(0, -0.28f, 0)),
        ("Bip01 R Hand", "Bip01 R Forearm", new(0, -0.25f, 0)), ("Bip01 L Hand", "Bip01 L Forearm", new(0, -0.25f, 0)),
        ("Bone_R", "Bip01 R Hand", new(0, -0.05f, 0)), ("Bone_L", "Bip01 L Hand", new(0, -0.05f, 0)),
        ("Bip01 R Thigh", "Bip01 Pelvis", new(-0.10f, -0.05f, 0)), ("Bip01 L Thigh", "Bip01 Pelvis", new(0.10f, -0.05f, 0)),
        ("Bip01 R Calf", "Bip01 R Thigh", new(0, -0.42f, 0)), ("Bip01 L Calf", "Bip01 L Thigh", new(0, -0.42f, 0)),
        ("Bip01 R Foot", "Bip01 R Calf", new(0, -0.42f, 0)), ("Bip01 L Foot", "Bip01 L Calf", new(0, -0.42f, 0)),
    ];

    /// <summary>Everything that both genders need, with a robe and a sword more.</summary>
    public static Dictionary<string, byte[]> Files()
    {
        var files = new Dictionary<string, byte[]>();
        foreach (var gender in new[] { "man", "woman" })
        {
            var path = $"chars/player/{gender}";
            var sleeves = gender == "man" ? Cloth : "a05a6e.png";
            files[path + ".vqcm"] = Skeleton().Write();
            files[path + ".json"] = Description(gender);
            // Entries without an index count by their place from 0, so Sword01 is model 0 and
            // BODY02 is model 1; inserting one in the middle would shift the numbers that tests
            // use. Lost has index 9 but no part file.
            files[path + "_modlist.json"] = Encoding.UTF8.GetBytes("""
                {"modList": [{"file": "Sword01.MOD"}, {"file": "BODY02.MOD"}, {"file": "HAIR02.MOD"}, {"file": "Hat01.MOD"}, {"file": "Wings01.MOD"},
                    {"file": "Fist01.MOD"}, {"file": "BODY03.MOD"}, {"index": 9, "file": "Lost.MOD"}]}
                """);
            // Keys are in lower case, as in the paths, while the lists write BODY02.MOD. The two
            // dark boxes on the face begin at z = -0.105, 5 mm in front of the skin, or they would
            // vanish inside it. The nullhair parts have a root and no boxes.
            var parts = new Dictionary<string, VqcmFile>
            {
                ["body01"] = Body(sleeves),
                ["body02"] = Body("96383a.png"),
                ["body03"] = Body("f4ce68.png"),
                ["hand01"] = Skinned(Skin, "Hand", 0.04f, -0.09f),
                ["foot01"] = Skinned(Dark, "Foot", 0.05f, -0.06f, toe: 0.1f),
                ["face01"] = Rigid((Skin, new(-0.09f, 0, -0.1f), new(0.09f, 0.2f, 0.1f)),
                    (Dark, new(-0.06f, 0.11f, -0.105f), new(-0.02f, 0.13f, -0.1f)),
                    (Dark, new(0.02f, 0.11f, -0.105f), new(0.06f, 0.13f, -0.1f))),
                ["hair01"] = Rigid((Dark, new(-0.1f, 0.15f, -0.11f), new(0.1f, 0.23f, 0.11f)),
                    (Dark, new(-0.1f, 0, 0.05f), new(0.1f, 0.2f, 0.12f))),
                ["hair02"] = Rigid((Steel, new(-0.1f, 0.15f, -0.11f), new(0.1f, 0.32f, 0.11f))),
                ["nullhair_m"] = Rigid(),
                ["nullhair_w"] = Rigid(),
                ["hat01"] = Rigid(("f4ce68.png", new(-0.2f, 0.2f, -0.2f), new(0.2f, 0.24f, 0.2f))),
                ["sword01"] = Rigid((Steel, new(-0.015f, -0.03f, -0.95f), new(0.015f, 0.03f, -0.1f)),
                    (Dark, new(-0.02f, -0.08f, -0.1f), new(0.02f, 0.08f, 0.1f))),
                ["fist01"] = Rigid((Steel, new(-0.05f), new(0.05f))),
                ["fist01_l"] = Rigid((Steel, new(-0.05f), new(0.05f))),
                ["wings01"] = Wings(),
            };
            // Description names some of these files as default parts, with paths that start below
            // chars/player, so a part renamed here must be renamed there too.
            foreach (var (name, part) in parts) files[$"{path}/part/{name}.vqcm"] = part.Write();
        }
        return files;
    }

    /// <summary>
    /// The text in motions goes into the JSON array as it is, so a caller passes finished objects
    /// with commas between them. An empty foot leaves an empty path in place of a file name.
    /// </summary>
    public static byte[] Description(string gender, string motions = "", string foot = "foot01") => Encoding.UTF8.GetBytes($$"""
        {"defaultParts": {"hair": "{{gender}}/part/hair01.vqcm", "face": "{{gender}}/part/face01.vqcm", "body": "{{gender}}/part/body01.vqcm",
            "hand": "{{gender}}/part/hand01.vqcm", "foot": "{{(foot == "" ? "" : $"{gender}/part/{foot}.vqcm")}}"},
         "hairList": ["HAIR01.MOD", "HAIR02.MOD"], "faceList": ["FACE01.MOD"], "motions": [{{motions}}]}
        """);

    /// <summary>The table of items: each a number, its weapon kind, its part type and its model number.</summary>
    public static Table Items(params (int Item, int Weapon, int Part, int Model)[] items)
    {
        var rows = items.Select(item =>
        {
            // Values are put in by column, and the last column used is 32, which makes 33 cells.
            // The item (1, 0, 2, 1) fills cell 0 with 1, cell 8 with 0, cell 31 with 2 and cell 32
            // with 1; the others stay empty.
            var cells = Enumerable.Repeat("", 33).ToArray();
            cells[0] = $"{item.Item}";
            cells[8] = $"{item.Weapon}";
            cells[31] = $"{item.Part}";
            cells[32] = $"{item.Model}";
            return $"[\"{string.Join("\",\"", cells)}\"]";
        });
        return Db.Parse("itemlist", $$"""{"data":[{{string.Join(',', rows)}}]}""");
    }

    /// <summary>
    /// One clip serves many numbers, since the tests compare numbers and not poses. The longest
    /// clips have 49 as their last frame, about 1.6 s at 30 frames a second. PlayerMotionTests
    /// advances by 1.7 s to get past them, so a longer clip here needs a longer step there.
    /// </summary>
    public static VqcmFile Skeleton()
    {
        var file = Rig(Vqcm.FlagSkeleton);
        var idle = new VqcmClip("idle", 49).Turn("Bip01 Spine1", 0, 0).Turn("Bip01 Spine1", 25, 2);
        file.Motion(idle, [1, 51, 52, 258]);
        // With its keys at frame 0 alone, this clip holds one pose. The hips sink from 0.95 to 0.9
        // to go with the bent knees.
        var ready = new VqcmClip("ready", 49).Move("Bip01", 0, new(0, 0.9f, 0)).Turn("Bip01 R Thigh", 0, 25)
            .Turn("Bip01 R Calf", 0, -35).Turn("Bip01 L Thigh", 0, -15)
            .Turn("Bip01 L Calf", 0, -15).Turn("Bip01 R UpperArm", 0, 50).Turn("Bip01 R Forearm", 0, 40).Turn("Bip01 L Forearm", 0, 60);
        file.Motion(ready, [4, 5, 6, 7, 8, 9]);
        file.Motion(Gait("walk", 23, 28), [2, 10, 11, 12, 13, 14, 15, 53, 54]);
        // 28 and 31 are what light feet go on with, so they share the running clip; the leaps 27
        // and 29 are in hop below.
        file.Motion(Gait("run", 15, 45), [3, 16, 17, 18, 19, 20, 21, 28, 31, 34, 55, 56]);
        // The arm starts at 50, as in ready, so the blow grows out of the fighting stance. It is
        // drawn back at frame 8 and comes down by frame 13.
        var blow = new VqcmClip("blow", 24).Turn("Bip01 R UpperArm", 0, 50).Turn("Bip01 R UpperArm", 8, 190)
            .Turn("Bip01 R UpperArm", 13, 60).Turn("Bip01 Spine1", 8, -10, 20)
            .Turn("Bip01 Spine1", 13, 15, -15).Turn("Bip01 L Thigh", 13, 35).Turn("Bip01 L Calf", 13, -40).Turn("Bip01 R Thigh", 13, -25);
        file.Motion(blow, [71, 72, 101, 131]);
        file.Motion(new VqcmClip("struck", 11).Turn("Bip01 Spine1", 4, 20).Turn("Bip01 Spine1", 11, 0), [22, 23, 24, 39]);
        file.Motion(new VqcmClip("fall", 24).Turn("Bip01", 0, 0).Turn("Bip01", 24, 90).Move("Bip01", 0, new(0, 0.95f, 0))
            .Move("Bip01", 24, new(0, 0.15f, 0)), [25, 26]);
        // Holds the pose in which fall ends, turned by 90 at a height of 0.15, so there is no jump
        // when a thrown player goes from 25 to 44.
        file.Motion(new VqcmClip("lying", 1).Turn("Bip01", 0, 90).Move("Bip01", 0, new(0, 0.15f, 0)), [43, 44]);
        file.Motion(new VqcmClip("sit", 19).Move("Bip01", 0, new(0, 0.3f, 0)).Turn("Bip01 R Thigh", 0, 95, 30)
            .Turn("Bip01 L Thigh", 0, 95, -30)
            .Turn("Bip01 R Calf", 0, -120).Turn("Bip01 L Calf", 0, -120), [36, 37, 38, 40, 41, 42, 256, 257]);
        file.Motion(new VqcmClip("bow", 29).Turn("Bip01 Spine", 0, 0).Turn("Bip01 Spine", 15, 50), [251, 252, 253]);
        file.Motion(new VqcmClip("hop", 9).Move("Bip01", 5, new(0, 1.2f, 0)), [27, 29, 30, 33]);
        return file;
    }

    private static VqcmFile Rig(uint flags = Vqcm.FlagPart)
    {
        // A bone without a parent gets -1. Since skeleton and parts are filled from the same table
        // in the same order, a bone has the same name, number and place in all of them.
        var file = new VqcmFile { Flags = flags };
        foreach (var (name, parent, at) in rig) file.Node(name, parent == null ? -1 : file.Find(parent), at);
        return file;
    }

    private static VqcmClip Gait(string name, int last, float swing)
    {
        var clip = new VqcmClip(name, last);
        for (var i = 0; i < 2; i++)
        {
            // A cycle has last + 1 frames, and the mirrored pose falls on its middle: frame 12 for
            // the walk (24 frames) and frame 8 for the run (16).
            var frame = i * (last + 1) / 2;
            var way = i == 0 ? 1 : -1;
            // An arm swings against the leg of its own side. The leg with the positive swing keeps
            // its knee nearly straight at -5, while the other bends it by the whole swing.
            clip.Turn("Bip01 R Thigh", frame, swing * way).Turn("Bip01 L Thigh", frame, -swing * way)
                .Turn("Bip01 R UpperArm", frame, -swing * way).Turn("Bip01 L UpperArm", frame, swing * way)
                .Turn("Bip01 R Calf", frame, i == 0 ? -5 : -swing).Turn("Bip01 L Calf", frame, i == 0 ? -swing : -5);
        }
        return clip;
    }

    private static VqcmFile Body(string cloth)
    {
        var file = Rig();
        var material = file.Material("cloth", cloth);
        var shape = file.Skinned("body");
        // The boxes are measured to meet: Spine2 at 1.35 reaches down to 1.20, and the pelvis at
        // 0.95 reaches up to 1.20. Thigh and calf meet in the same way at 0.48.
        Limb("Bip01 Spine2", 0.17f, 0.16f, -0.15f);
        Limb("Bip01 Pelvis", 0.15f, 0.25f, -0.15f);
        foreach (var side in new[] { "R", "L" })
        {
            Limb($"Bip01 {side} UpperArm", 0.06f, 0.04f, -0.28f);
            Limb($"Bip01 {side} Forearm", 0.05f, 0, -0.25f);
            Limb($"Bip01 {side} Thigh", 0.08f, 0.02f, -0.42f);
            Limb($"Bip01 {side} Calf", 0.065f, 0, -0.40f);
        }
        return file;

        void Limb(string bone, float wide, float up, float down)
        {
            var node = file.Find(bone);
            // The corners are given in the space of the whole figure, so the bone's rest place is
            // added to them. Full weight on one node makes the box follow that bone stiffly. The
            // depth is capped at 0.1 to each side, so the chest, 0.17 wide to each side, doesn't
            // become a cube.
            var at = file.Nodes[node].Bind.Translation;
            Puppet.Box(shape, at + new Vector3(-wide, down, -Math.Min(wide, 0.1f)), at + new Vector3(wide, up, Math.Min(wide, 0.1f)),
                material, _ => [(node, 1)]);
        }
    }

    /// <summary>A box on a bone of each side.</summary>
    private static VqcmFile Skinned(string color, string bone, float wide, float down, float toe = 0)
    {
        var file = Rig();
        var material = file.Material(bone, color);
        var shape = file.Skinned(bone);
        foreach (var side in new[] { "R", "L" })
        {
            var node = file.Find($"Bip01 {side} {bone}");
            var at = file.Nodes[node].Bind.Translation;
            // The toe lengthens the box towards -z, where the figure looks: a foot reaches from
            // -0.15 to 0.05. Its bottom is at 0.06 - 0.06 = 0, on the ground.
            Puppet.Box(shape, at + new Vector3(-wide, down, -wide - toe), at + new Vector3(wide, 0.02f, wide), material, _ => [(node, 1)]);
        }
        return file;
    }

    private static VqcmFile Rigid(params (string Color, Vector3 Min, Vector3 Max)[] boxes)
    {
        // Without boxes a part with a lone root comes out, which serves as nullhair and as the
        // start of the wings.
        var file = new VqcmFile { Flags = Vqcm.FlagPart };
        var root = file.Node("root");
        foreach (var (color, min, max) in boxes) Puppet.Box(file.Rigid("box", root), min, max, file.Material(color, color), _ => []);
        return file;
    }

    private static VqcmFile Wings()
    {
        var file = Rigid();
        // Parent 0 is the root that Rigid has added. The wing has a node of its own, so that
        // motion 1 of this part can swing it from 20 to -20 while the root stays still.
        var wing = file.Node("wing", 0, new(0, 0.1f, 0.12f));
        Puppet.Box(file.Rigid("wing", wing), new(-0.6f, 0, 0.12f), new(0.6f, 0.3f, 0.14f), file.Material("wing", "f0ece0.png"), _ => []);
        file.Motion(new VqcmClip("beat", 19).Turn("wing", 0, 20).Turn("wing", 10, -20), 1);
        return file;
    }
}
