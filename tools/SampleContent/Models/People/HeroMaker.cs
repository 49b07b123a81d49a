/*
 * Lists the jobs that produce the files of two playable figures, a man and a woman. For each
 * figure, one job bakes the skeleton with its motions and writes two JSON lists, and the others
 * sculpt faces, hair, clothes, hands, shoes, weapons, hats and wings as separate parts on the same
 * rig or as props. Listing is lazy, and the sculpting and saving happen when a job runs. File
 * numbers come from positions in the style and wardrobe arrays, so reordering those changes what a
 * number shows.
 */
using System.Numerics;
using System.Text.Json;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Man and woman: their skeletons with all motions, and everything that they can wear.</summary>
internal sealed class HeroMaker : IMaker
{
    public IReadOnlyList<string> Sources => ["Models/", "Tables/Items/WornModels.cs"];

    /// <summary>
    /// Both heroes, and with them their rigs, are made as soon as this is called; their jobs are
    /// made one by one as the caller enumerates.
    /// </summary>
    public IEnumerable<Job> Jobs(SampleFiles files) =>
        new[] { new Hero("man", Physique.Man), new Hero("woman", Physique.Lady) }.SelectMany(hero => hero.Jobs(files));

    /// <summary>
    /// One figure. Its rig and skin are shared by the jobs below, which keep hold of them until
    /// they run.
    /// </summary>
    private sealed class Hero(string name, Physique p)
    {
        /// <summary>
        /// Taken from the plain face of the sex and given to the faces, clothes and hands alike, so
        /// that the tones agree where parts meet.
        /// </summary>
        private readonly SKColor skin = new FaceLook(p.Woman).Skin;
        private readonly Rig rig = p.Rig();

        // New characters choose among the first five; a look ticket offers all.
        private static FaceLook[] Faces(bool woman) => woman
            ?
            [
                new(true),
                new(true) { Brow = FaceLook.Gentle.Brow, Lips = new(0xFFC86A62), Jaw = 1 },
                new(true) { Iris = new(0xFF2F4A3E), Jaw = 0.9f, Lips = new(0xFF9E3644) },
                new(true) { Brow = FaceLook.Stern.Brow, Nose = 1.1f },
                new(true) { Iris = new(0xFF4A3A5E), Lips = new(0xFFD88078) },
                new(true) { Brow = FaceLook.Kind.Brow, Iris = new(0xFF7A4A1E), Jaw = 1.04f, Lips = new(0xFFD9714F), Nose = 0.9f },
                new(true) { Brow = FaceLook.Stern.Brow, Lid = FaceLook.Stern.Lid, White = FaceLook.Stern.White, Lips = new(0xFF6E2238) },
                new(true) { Brow = FaceLook.Gentle.Brow, Iris = new(0xFF3C6A8E), Jaw = 0.88f, Lips = new(0xFFE3A09A) },
            ]
            :
            [
                new(false),
                FaceLook.Kind,
                FaceLook.Stern,
                new(false) { Beard = FaceLook.Moustached.Beard },
                new(false) { Iris = new(0xFF2F4A5E), Jaw = 0.93f, Nose = 0.9f },
                FaceLook.Bearded,
                FaceLook.Old with { Hair = FaceLook.Kind.Hair, Beard = FaceLook.Moustached.Beard },
                new(false) { Brow = FaceLook.Gentle.Brow, Lid = FaceLook.Gentle.Lid, White = FaceLook.Gentle.White, Jaw = 0.9f },
            ];

        public IEnumerable<Job> Jobs(SampleFiles files)
        {
            yield return new($"the motions of the {name}", () =>
            {
                // Gets motions and a ground shadow but no body surface; what is seen of the figure
                // comes from the part files.
                var skeleton = new Sculpture(rig, "", 1, p.Scale, VQ.Actors.Vqcm.FlagSkeleton);
                // The scale goes to the baker and again to the motions, which need it to turn
                // ground speed into speed for the figure's size.
                HeroMotions.AddTo(skeleton.File, new MotionBaker(rig, Steps.Legs, Steps.Arms, Steps.Hanging, p.Scale), p.Scale,
                    p.Woman ? Steps.Graceful : Steps.Easy);
                GroundShadow.AddTo(skeleton.File, 0.5f * p.Scale, 0.5f * p.Scale);
                skeleton.Save(files, $"player/{name}");
                // The default parts must be files that the jobs below make. Faces, hair and hands
                // count from 01, but bodies and shoes from 00, hence body00 and foot00. The two
                // lists take their lengths from the same arrays as the files, so a new style
                // appears in both.
                files.AddContent($"chars/player/{name}.json", JsonSerializer.SerializeToUtf8Bytes(new
                {
                    defaultParts = new
                    {
                        hair = Part("hair01"),
                        face = Part("face01"),
                        body = Part("body00"),
                        hand = Part("hand01"),
                        foot = Part("foot00"),
                    },
                    hairList = List("HAIR", Styles.Length),
                    faceList = List("FACE", Faces(p.Woman).Length),
                    motions = Array.Empty<object>(),
                }));
                // The index is the position in WornModels.Files, so moving an entry there
                // renumbers those after it.
                files.AddContent($"chars/player/{name}_modlist.json", JsonSerializer.SerializeToUtf8Bytes(new
                {
                    modList = WornModels.Files.Select((file, index) =>
                    new { index, file })
                }));
            });
            for (var i = 0; i < Faces(p.Woman).Length; i++)
            {
                // Any face goes with the same hands.
                var look = Faces(p.Woman)[i] with { Skin = skin };
                // The file name is formed now, but the sculpting runs later. It must therefore use
                // the local look and not i, which all turns of the loop share and which would have
                // moved on by then. The same holds for style, outfit and the shoes below.
                yield return Make(files, $"face{i + 1:00}", 512, figure => look.AddTo(figure, rig));
            }
            // Sculpted once while the jobs are being listed, then shared by the hair jobs, which
            // only ask it for distances.
            var skull = new Clay(rig);
            Skull.Sculpt(skull, p.Woman);
            for (var i = 0; i < Styles.Length; i++)
            {
                var style = Styles[i];
                yield return Make(files, $"hair{i + 1:00}", 256, figure =>
                {
                    // Every job needs its own Hair, since a style adds its pieces to the instance
                    // it is given. The style has to run before AddTo, which meshes what has
                    // gathered.
                    var hair = new Hair(rig);
                    style(hair);
                    hair.AddTo(figure, skull.Distance);
                });
            }
            // Numbered from 0, so the first outfit becomes body00, the default body named in the
            // JSON above.
            var clothes = Wardrobe.For(p.Woman);
            for (var i = 0; i < clothes.Length; i++)
            {
                var outfit = clothes[i];
                yield return Make(files, $"body{i:00}", 512, figure => new Tailor(figure, p, outfit, skin).Dress());
            }
            yield return Make(files, "hand01", 128, figure => Limbs.Hands(figure, p, skin));
            for (var i = 0; i < Wardrobe.Shoes.Length; i++)
            {
                var (kind, color, rim) = Wardrobe.Shoes[i];
                yield return Make(files, $"foot{i:00}", 256, figure => Limbs.Feet(figure, p, kind, color, rim));
            }

            // Props do not go through Make: they stand alone without the figure's rig, and get its
            // scale and a placing matrix instead.
            foreach (var (file, place, make) in Things())
                yield return new($"the {name}'s {file}",
                    () => Prop.Alone($"{name}_{file}.png", p.Scale, place, make).Save(files, $"player/{name}/part/{file}"));
            foreach (var wings in Wings.All)
                yield return new($"the {name}'s {wings.File}",
                    () => wings.Make($"{name}_{wings.File}.png", p.Scale).Save(files, $"player/{name}/part/{wings.File}"));
            // Who wears a helmet or a wig has no hair under it.
            yield return new($"the {name}'s bare head", () => new Sculpture(new Rig().Add("thing", null, default), "", 1)
                .Save(files, $"player/{name}/part/nullhair_{name[0]}"));
        }

        /// <summary>Weapons and hats, each kind from the plainest on.</summary>
        private IEnumerable<(string File, Matrix4x4 Place, Action<Prop> Make)> Things()
        {
            // A sword hangs beside the leg. Without this turn, only its edge would be visible from the front.
            var turned = Matrix4x4.CreateRotationY(0.9f) * Prop.Forward;
            (string Kind, string Side, Matrix4x4 Place, Action<Prop>[] All)[] weapons =
            [
                ("sword", "", turned, [.. Swords.All, Swords.SevenStars]),
                ("sabre", "", Prop.Forward, Sabres.All),
                ("spear", "", Prop.Forward, Spears.All),
                ("bow", "", Matrix4x4.Identity, Bows.All),
                ("fist", "", Matrix4x4.Identity, new Knuckles(-1).All),
                ("fist", "_l", Matrix4x4.Identity, new Knuckles(1).All),
                ("dart", "_r", Matrix4x4.Identity, new Needles(-1).All),
                ("dart", "_l", Matrix4x4.Identity, new Needles(1).All),
                ("hat", "", Matrix4x4.CreateTranslation(-rig[Joints.Head].At), [Hats.Headband, Hats.Straw, Hats.Scholar, Hats.Diadem]),
            ];
            // Steps count from 1 while the arrays count from 0, hence the step - 1. The side comes
            // after the number, so the first dart of the right hand is dart01_r.
            return from weapon in weapons
                   from step in Enumerable.Range(1, weapon.All.Length)
                   select ($"{weapon.Kind}{step:00}{weapon.Side}", weapon.Place, weapon.All[step - 1]);
        }

        /// <summary>
        /// Its length sets both the number of hair files and the length of hairList.
        /// </summary>
        private Action<Hair>[] Styles => p.Woman ? Hairstyles.Women : Hairstyles.Men;

        /// <summary>
        /// Relative to the player folder, so it lacks the "player/" that the Save calls write.
        /// </summary>
        private string Part(string file) => $"{name}/part/{file}.vqcm";

        /// <summary>
        /// With a count of 8 and HAIR this gives HAIR01.MOD to HAIR08.MOD, in step with the numbers
        /// of the part files.
        /// </summary>
        private static string[] List(string what, int count) => [.. Enumerable.Range(1, count).Select(i => $"{what}{i:00}.MOD")];

        /// <summary>
        /// Wraps the making of one part that sits on the figure's rig. The Sculpture is created
        /// inside the job, so listing the jobs costs little and each run starts from an empty
        /// figure.
        /// </summary>
        private Job Make(SampleFiles files, string file, int side, Action<Sculpture> sculpt) => new($"the {name}'s {file}", () =>
        {
            var figure = new Sculpture(rig, $"{name}_{file}.png", side, p.Scale, VQ.Actors.Vqcm.FlagPart);
            sculpt(figure);
            figure.Save(files, $"player/{name}/part/{file}");
        });
    }
}
