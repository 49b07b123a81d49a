/*
 * Offers one job for each ridden pet. A job builds the animal, sculpts its figure, bakes its
 * stand, walk and run into the figure's file, lays a shadow under it and saves it.
 */
namespace VQ.SampleContent;

/// <summary>Packages of the four pets that can be ridden.</summary>
internal sealed class MountMaker : IMaker
{
    // Numbers under which the client asks for the motions of pets.
    private static readonly int[] stand = [1], walk = [2], run = [4];

    private static readonly (string Name, Func<Beast> Make)[] mounts =
        [("horse", Horse.Make), ("qilin", Qilin.Make), ("firedragon", FireDragon.Make), ("lion", TempleLion.Make)];

    public IReadOnlyList<string> Sources => ["Models/", "Mounts/"];

    /// <summary>
    /// No animal is built here: Select is lazy, and the work sits in a lambda that runs only with
    /// its job.
    /// </summary>
    public IEnumerable<Job> Jobs(SampleFiles files) => mounts.Select(mount => new Job($"the mount {mount.Name}", () =>
    {
        var animal = mount.Make();
        var figure = animal.Sculpt($"pet_{mount.Name}.png");
        var baker = animal.Baker();
        figure.File.Motion(baker.Bake("stand", QuadrupedMotions.Stand()), stand);
        figure.File.Motion(baker.Bake("HorseWalk", QuadrupedMotions.Walk(animal.Pace, animal.Legs), animal.Pace.Walk), walk);
        figure.File.Motion(baker.Bake("HorseRun", QuadrupedMotions.Run(animal.Pace, animal.Legs), animal.Pace.Run), run);
        GroundShadow.AddTo(figure.File, 0.45f, 0.95f);
        figure.Save(files, $"pet/{mount.Name}");
    }));
}
