/*
 * Yields the jobs that write the town's packages: a JSON index of the kinds, the chest, two seals,
 * and a figure for each entry of Townsfolk.All. The work sits in the lambdas, so enumerating the
 * jobs builds nothing yet. A figure is sculpted, then given its motions and shadow, and saved
 * last, because Save writes the file as it stands.
 */
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>Packages of the people who stand in the town: each has a way to stand, and one to greet.</summary>
internal sealed class TownMaker : IMaker
{
    public IReadOnlyList<string> Sources => ["Models/", "Tables/Npcs/People.cs", "Tables/Npcs/PersonKind.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        // The table's cells are text: a repeated kind makes ToDictionary throw, and a kind that is
        // no number makes int.Parse throw.
        yield return new("the list of townsfolk",
            () => files.AddContent("chars/npc/index.json", JsonSerializer.SerializeToUtf8Bytes(People.Kinds().ToDictionary(
                row => row.Cells[0], row => new
                {
                    kind = int.Parse(row.Cells[0]),
                    name = row.Cells[1],
                    package = "n.vqcm",
                    radius = 40,
                    jobKind = int.Parse(row.Cells[3]),
                }))));
        yield return new("the chest", () =>
            TreasureChest.Make($"npc{PersonKind.Chest:000}.png").Save(files, $"npc/{PersonKind.Chest}/n"));
        foreach (var (kind, face) in new[] { (PersonKind.CastleSeal, Palette.Gold), (PersonKind.FortSeal, Palette.Jade) })
            yield return new($"seal {kind}", () => WarThings.Seal($"npc{kind:000}.png", face).Save(files, $"npc/{kind}/n"));
        foreach (var (kind, look) in Townsfolk.All)
            yield return new($"townsfolk {kind}", () =>
            {
                // Textures pad the number and folders do not: kind 7 gives "npc007.png" but
                // "npc/7/n".
                var figure = look.Sculpt($"npc{kind:000}.png");
                var baker = new MotionBaker(look.Body.Rig(), Steps.Legs, Steps.Arms, Steps.Hanging, look.Body.Scale);
                figure.File.Motion(baker.Bake("stand", Steps.Stand(look.Stance)), 1);
                figure.File.Motion(baker.Bake("greet", Gestures.Greet(look.Stance)), 2);
                GroundShadow.AddTo(figure.File, 0.56f * look.Body.Scale, 0.56f * look.Body.Scale);
                figure.Save(files, $"npc/{kind}/n");
            });
    }
}
