/*
 * Turns the table of monsters, and two pets, into model packages with their motions. Jobs yields
 * one job for the index, one for each monster and one for each pet; the work is done when a job
 * runs. A monster's job calls Make, which picks a figure by kind and sends it through Animal,
 * Fighter, Bat or Herb to have its motions baked, then adds a shadow and saves. These four helpers
 * fill the same twelve motion numbers, so a monster has an answer to each of them.
 */
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>Packages of all that can be hunted, and of the animals that follow heroes.</summary>
internal sealed class BeastMaker : IMaker
{
    // Numbers under which the client asks for the motions of monsters, and of pets.
    private static readonly int[] stand = [1], walk = [2], run = [12], attack = [3], secondAttack = [4], struck = [5],
        fromLeft = [6], fromRight = [7], die = [8, 9], dead = [10, 11], petRun = [4], petDie = [9];

    public IReadOnlyList<string> Sources => ["Models/", "Tables/World/Monsters.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        // The keys are the kinds as text, and two monsters of one kind would make ToDictionary
        // throw. The index takes in the whole table, even a kind that Make cannot draw.
        yield return new("the list of monsters",
            () => files.AddContent("chars/mon/index.json", JsonSerializer.SerializeToUtf8Bytes(Monsters.All.ToDictionary(
                m => m.Kind.ToString(), m => new
                {
                    kind = m.Kind,
                    name = m.Name,
                    package = "m.vqcm",
                    scale = m.Scale,
                    tall = m.Tall,
                    radius = m.Radius,
                    motionId = 0,
                }))));
        foreach (var monster in Monsters.All)
            yield return new($"monster {monster.Kind}", () =>
            {
                // Kind 5 gets the texture mon005.png but is saved under mon/5/m, without the
                // zeros.
                var figure = Make(monster, $"mon{monster.Kind:000}.png");
                // A radius is measured for the monster as it is drawn.
                var wide = monster.Radius / 100f / monster.Scale;
                // A radius of 60 at scale 1.5 gives 0.4 m, and so a shadow of 0.36 by 0.5. Shadow
                // and motions must be in the file before Save writes it.
                GroundShadow.AddTo(figure.File, wide * 0.9f, wide * 1.25f);
                figure.Save(files, $"mon/{monster.Kind}/m");
            });
        // The pets are modelled while the jobs are being listed, unlike the monsters, whose
        // figures are made inside their jobs.
        foreach (var (name, animal) in ((string, Beast)[])[("boar", Boar.Make(iron: false)), ("fox", Fox.Make(9))])
            yield return new($"the pet {name}", () =>
            {
                var figure = animal.Sculpt($"pet_{name}.png", 0.8f);
                // The same 0.8 as for the sculpture, so that the motions fit the smaller bones.
                var baker = animal.Baker(0.8f);
                figure.File.Motion(baker.Bake("stand", QuadrupedMotions.Stand()), stand);
                figure.File.Motion(baker.Bake("walk", QuadrupedMotions.Walk(animal.Pace, animal.Legs), animal.Pace.Walk), walk);
                // Pets have numbers of their own: 4 is their run, but a monster's second attack.
                figure.File.Motion(baker.Bake("run", QuadrupedMotions.Run(animal.Pace, animal.Legs), animal.Pace.Run), petRun);
                figure.File.Motion(baker.Bake("fall", QuadrupedMotions.Fall(animal.Skeleton.Wide, animal.Skeleton.Shoulder)), petDie);
                GroundShadow.AddTo(figure.File, 0.24f, 0.4f);
                figure.Save(files, $"pet/{name}");
            });
    }

    /// <summary>
    /// Makes the figure for a monster with all its motions. The helpers below are local so that
    /// Animal and Fighter can use texture, walking and running.
    /// </summary>
    private static Sculpture Make(Monster m, string texture)
    {
        // How fast the ground goes under a model that is drawn larger.
        var walking = m.Walk / 100f / m.Scale;
        var running = m.Run / 100f / m.Scale;
        // A new row in the table needs an arm here. Without one its job throws as it runs, though
        // the listing of jobs still succeeds.
        return m.Kind switch
        {
            1 => Animal(Boar.Make(iron: false)),
            2 => Animal(Rabbit.Make()),
            3 => Animal(Boar.Make(iron: true)),
            4 => Animal(Fox.Make()),
            5 => Animal(Bear.Make()),
            6 => Person(Raiders.Bandit, Fighting.Sabre),
            7 => Person(Raiders.Archer, Fighting.Bow),
            8 => Fighter(Oddities.Monkey(texture), new(Oddities.MonkeyRig, Steps.Legs, Steps.Arms, () => []), Fighting.Ape, 1),
            9 => Person(Raiders.Clay, Fighting.Spear),
            10 => Bat(Oddities.Bat(texture)),
            181 => Animal(Tiger.Make()),
            182 => Bat(Carp.Make(texture)),
            340 => Herb(Oddities.Herb(texture)),
            _ => throw new NotSupportedException($"nobody has drawn the monster {m.Kind}, \"{m.Name}\""),
        };

        Sculpture Animal(Beast beast)
        {
            var figure = beast.Sculpt(texture);
            var baker = beast.Baker();
            var wide = beast.Skeleton.Wide;
            var high = beast.Skeleton.Shoulder;
            // The table decides the speeds, so the steps match the ground that passes below; the
            // rest of the animal's pace is kept.
            var pace = beast.Pace with { Walk = walking, Run = running };
            // Speed stays 0 for motions on the spot. Only walk and run pass one, and it must be
            // the speed their timeline was made for.
            void Add(string name, PoseTimeline timeline, int[] numbers, float speed = 0) =>
                figure.File.Motion(baker.Bake(name, timeline, speed), numbers);
            Add("stand", QuadrupedMotions.Stand(), stand);
            Add("walk", QuadrupedMotions.Walk(pace, beast.Legs), walk, walking);
            Add("run", QuadrupedMotions.Run(pace, beast.Legs), run, running);
            Add("attack", QuadrupedMotions.Lunge(beast.Reach, beast.Toss), attack);
            // Without paws the animal leaps again, but shorter: the usual reach of 0.35 becomes
            // 0.245.
            Add("second attack",
                beast.Paws ? QuadrupedMotions.Swipe(high) : QuadrupedMotions.Lunge(beast.Reach * 0.7f, beast.Toss), secondAttack);
            Add("struck", QuadrupedMotions.Struck(0), struck);
            Add("struck from the left", QuadrupedMotions.Struck(1), fromLeft);
            Add("struck from the right", QuadrupedMotions.Struck(-1), fromRight);
            // One motion serves both numbers for dying. Fall and Dead are given the same width and
            // height, so that the body lies as it fell.
            Add("fall", QuadrupedMotions.Fall(wide, high), die);
            Add("dead", Falls.Rest(QuadrupedMotions.Dead(wide, high)), dead);
            return figure;
        }

        Sculpture Person(Appearance look, Fighting blows) =>
            Fighter(look.Sculpt(texture), new(look.Body.Rig(), Steps.Legs, Steps.Arms, Steps.Hanging, look.Body.Scale),
                blows, look.Body.Scale);

        // Shared by people and the monkey, which brings a rig of its own and scale 1.
        Sculpture Fighter(Sculpture figure, MotionBaker baker, Fighting blows, float scale)
        {
            void Add(string name, PoseTimeline timeline, int[] numbers, float speed = 0) =>
                figure.File.Motion(baker.Bake(name, timeline, speed), numbers);
            Add("stand", blows.Stand(), stand);
            // Steps are planned on the unscaled body, so the speed is divided by its scale, while
            // the baker gets the speed as it is. With walking 1.2 and scale 0.8 the step is
            // planned for 1.5.
            Add("walk", Steps.Walk(walking / scale, blows.Guard, 0.3f), walk, walking);
            Add("run", Steps.Run(running / scale, blows.Guard, 0.3f), run, running);
            Add("attack", blows.Strike(0), attack);
            Add("second attack", blows.Strike(1), secondAttack);
            Add("struck", Falls.Struck(0, blows.Ready), struck);
            Add("struck from the left", Falls.Struck(1, blows.Ready), fromLeft);
            Add("struck from the right", Falls.Struck(-1, blows.Ready), fromRight);
            Add("fall", Falls.Fall(blows.Ready), die);
            Add("dead", Falls.Rest(Falls.Lying), dead);
            return figure;
        }

        // Also takes the carp, so that figure has to suit BatRig as well. There are no legs to
        // keep on the ground, hence no limbs for the baker and no speeds.
        static Sculpture Bat(Sculpture figure)
        {
            var baker = new MotionBaker(Oddities.BatRig, [], [], () => []);
            void Add(string name, PoseTimeline timeline, int[] numbers) => figure.File.Motion(baker.Bake(name, timeline), numbers);
            Add("hover", WingMotions.Hover(), stand);
            Add("fly", WingMotions.Fly(fast: false), walk);
            Add("fly fast", WingMotions.Fly(fast: true), run);
            Add("dive", WingMotions.Dive(0.1f), attack);
            Add("dive low", WingMotions.Dive(0.3f), secondAttack);
            Add("struck", WingMotions.Struck(0), struck);
            Add("struck from the left", WingMotions.Struck(1), fromLeft);
            Add("struck from the right", WingMotions.Struck(-1), fromRight);
            Add("drop", WingMotions.Drop(), die);
            Add("dead", Falls.Rest(WingMotions.Down), dead);
            return figure;
        }

        static Sculpture Herb(Sculpture figure)
        {
            var baker = new MotionBaker(Oddities.HerbRig, [], [], () => []);
            void Add(string name, PoseTimeline timeline, params int[] numbers) => figure.File.Motion(baker.Bake(name, timeline), numbers);
            // A plant cannot walk or strike, so one motion answers for several numbers: swaying
            // for 1, 2 and 12, and shaking for 3 to 7.
            Add("sway", WingMotions.Sway(90, 3, 1), [.. stand, .. walk, .. run]);
            Add("shake", WingMotions.Shake(), [.. attack, .. secondAttack, .. struck, .. fromLeft, .. fromRight]);
            Add("wither", WingMotions.Wither(), die);
            Add("withered", Falls.Rest(WingMotions.Withered), dead);
            return figure;
        }
    }
}
