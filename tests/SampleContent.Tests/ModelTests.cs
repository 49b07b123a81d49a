/*
 * Checks the character models against the tables and rules that call for them. The first test
 * takes every model file in the folder and compares its resting pose with its bind pose. The
 * second goes the other way, from tables and lists to the files and motions they need, with
 * AssertKinds doing this for monsters and npcs. The last one measures whether the feet keep pace
 * with the walking speed. Load reads one model and fails if it is missing.
 */
using System.Text.Json;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class ModelTests(SampleWorld world)
{
    private string Chars => Path.Combine(world.Folder, "chars");

    [Fact]
    public void Every_model_stands_as_it_was_bound_and_finds_its_texture()
    {
        var files = Directory.GetFiles(Chars, "*.vqcm", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        Assert.All(files, file =>
        {
            var package = VqcmPackage.Parse(File.ReadAllBytes(file), parseAnims: true);
            var rest = VqcmPose.World(package, null, 0);
            // The pose without a clip must equal the bind pose, number by number, or a model would
            // be bent before any motion starts.
            var bound = VqcmPose.BindWorld(package);
            for (var i = 0; i < rest.Length; i++) Assert.Equal(bound[i], rest[i], 1e-4);
            // A material may go without a texture, but a texture that is named must exist.
            foreach (var material in package.Materials)
                Assert.True(material.Texture == "" || File.Exists(Path.Combine(Chars, "tex.png", material.Texture)), material.Texture);
            foreach (var mesh in package.Meshes)
            {
                var places = new double[mesh.VertexCount * 3];
                // Writes three numbers per vertex into places. In the resting pose, skinning must
                // give back the stored position of each vertex of a skinned mesh.
                VqcmPose.Skin(mesh, rest, places);
                for (var i = 0; i < mesh.VertexCount; i++)
                {
                    var place = mesh.Positions[i];
                    if (mesh.Kind == Vqcm.MeshSkinned)
                        Assert.True(Vector3.Distance(place,
                            new((float)places[3 * i], (float)places[3 * i + 1], (float)places[3 * i + 2])) < 1e-3f);
                    // Weights that don't add up to 1 would shrink or swell the mesh as its bones
                    // move.
                    Assert.Equal(1, Vector4.Dot(mesh.BoneWeight[i], Vector4.One), 1e-4);
                    Assert.True(Vector3.Distance(place, Vector3.Clamp(place, package.BoundsMin, package.BoundsMax)) < 1e-4f);
                }
            }
        });
    }

    [Fact]
    public void Whatever_the_tables_name_has_a_model_with_all_its_motions()
    {
        foreach (var gender in (string[])["man", "woman"])
        {
            var skeleton = Load($"player/{gender}.vqcm");
            // Locomotion, blows of six kinds of weapons, and all that happens to people.
            int[] wanted =
            [
                .. Numbers(1, 31), 33, 34, .. Numbers(36, 56),
                .. from weapon in Numbers(0, 5) from blow in Numbers(71, 76) select blow + 30 * weapon, .. Numbers(251, 259),
            ];
            // Each weapon's blows lie 30 further on: weapon 0 has 71 to 76, weapon 5 has 221 to
            // 226.
            Assert.All(wanted, motion => Assert.True(skeleton.FindMotion(motion) >= 0, $"{gender} has no motion {motion}"));

            using var about = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Chars, $"player/{gender}.json")));
            // Loading is the whole check here: a missing or unreadable file throws.
            foreach (var part in about.RootElement.GetProperty("defaultParts").EnumerateObject()) Load("player/" + part.Value.GetString());
            // Knuckles have a second file for the left hand; needles are hung on both arms, and have no third file.
            var worn = WornModels.Files.SelectMany(file => Path.GetFileNameWithoutExtension(file) switch
            {
                ['F', 'I', 'S', 'T', ..] and var fist => [file, fist + "_L.MOD"],
                ['D', 'A', 'R', 'T', ..] and var dart => [dart + "_R.MOD", dart + "_L.MOD"],
                _ => new[] { file },
            }).Append($"NULLHAIR_{gender[0]}.MOD");
            // Table names become file names in lower case with another ending: NULLHAIR_m.MOD is
            // looked for as nullhair_m.vqcm.
            foreach (var file in worn.Concat(List("hairList")).Concat(List("faceList")))
                Load($"player/{gender}/part/{Path.GetFileNameWithoutExtension(file).ToLowerInvariant()}.vqcm");
            // Tickets offer more than a new character can choose.
            Assert.True(List("hairList").Count() >= CharMakeRules.HairCount(gender == "woman"));
            Assert.True(List("faceList").Count() >= CharMakeRules.FaceCount(gender == "woman"));

            IEnumerable<string> List(string name) => about.RootElement.GetProperty(name).EnumerateArray().Select(file => file.GetString()!);
        }
        AssertKinds("mon", "m", "monsterlist", Numbers(1, 12));
        AssertKinds("npc", "n", "npclist", [1, 2]);
    }

    /// <summary>
    /// The motion is played on the spot, so a standing foot must move back under the body as fast
    /// as the body would go forward.
    /// </summary>
    [Theory]
    [InlineData("man", 2, 2)]
    [InlineData("woman", 2, 2)]
    [InlineData("man", 3, 4)]
    [InlineData("woman", 19, 4)]
    public void Feet_do_not_slide(string gender, int motion, float speed)
    {
        var package = Load($"player/{gender}.vqcm");
        var clip = package.GetMotion(motion)!;
        // A point of the sole, in the space of the foot bone. The woman's is scaled by 1.68 / 1.8,
        // about 0.93.
        var ball = new Vector3(0, -0.05f, -0.11f) * (gender == "man" ? 1 : 1.68f / 1.8f);
        var stood = 0;
        foreach (var name in (string[])["Bip01 L Foot", "Bip01 R Foot"])
        {
            var before = Under(0);
            for (var frame = 1; frame <= clip.LastFrame; frame++)
            {
                var now = Under(frame);
                // The foot counts as standing only if it is below 0.02 in this frame and the one
                // before; lifting and landing are left out.
                if (now.Y < 0.02f && before.Y < 0.02f)
                {
                    stood++;
                    // At speed 2 the product must lie between 1.8 and 2.2, so the foot moves 0.06
                    // to 0.073 per frame.
                    Assert.InRange((now.Z - before.Z) * 30, speed * 0.9f, speed * 1.1f);
                }
                before = now;
            }

            Vector3 Under(int frame)
            {
                // Each node has a matrix of 16 numbers in one long array, with the translation in
                // places 12 to 14.
                var m = VqcmPose.World(package, clip, frame).AsSpan(package.FindNode(name) * 16, 16);
                return new((float)(m[0] * ball.X + m[4] * ball.Y + m[8] * ball.Z + m[12]),
                    (float)(m[1] * ball.X + m[5] * ball.Y + m[9] * ball.Z + m[13]),
                    (float)(m[2] * ball.X + m[6] * ball.Y + m[10] * ball.Z + m[14]));
            }
        }
        // Without this, a clip whose feet never touch the ground would pass, as no speed would
        // have been measured.
        Assert.True(stood > 4, $"stood for {stood} frames");
    }

    private void AssertKinds(string folder, string file, string table, int[] motions)
    {
        using var index = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Chars, folder, "index.json")));
        // The table must be loaded before Get is called on the next line.
        SampleWorld.Run(Data.Db.Load(table));
        foreach (var row in Data.Db.Get(table)!.Rows)
        {
            Assert.True(index.RootElement.TryGetProperty(row[0], out _), $"{folder} {row[0]} is not in the index");
            var package = Load($"{folder}/{row[0]}/{file}.vqcm");
            Assert.All(motions, motion => Assert.True(package.FindMotion(motion) >= 0, $"{folder} {row[0]} has no motion {motion}"));
        }
    }

    private VqcmPackage Load(string path) => VqcmPackage.Parse(File.ReadAllBytes(Path.Combine(Chars, path)), parseAnims: false);

    /// <summary>
    /// Both ends are included: 1 to 31 gives 31 numbers.
    /// </summary>
    private static int[] Numbers(int from, int to) => [.. Enumerable.Range(from, to - from + 1)];
}
