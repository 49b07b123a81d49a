using System.Collections;
using System.Numerics;
using VQ.Engine;
using VQ.Game.Flow;
using VQ.LocalServer;

/// <summary>
/// Twenty people around the player strike each other with arts that have many lights. What the client tells the graphics driver is
/// counted: each call takes a driver's time, which can't be measured without a card.
/// </summary>
internal sealed class FightBench : VeteranScenario
{
    private const int People = 20, TargetsEach = 3;
    private const uint FirstPerson = 31_000;
    private const float Radius = 450;                           // cm
    private const int Rounds = 8, WarmUp = 2;                   // the models load during the first ones
    private const double RoundSeconds = 1.5;
    private const int LeastDraws = 1000;                        // a frame; less is no fight

    // One for each way in which lights move: cuts, needles, arrows, flames and so on.
    private static readonly ushort[] arts = [103, 600, 500, 705, 400, 604, 200, 310, 1203, 803];

    public static void Run()
    {
        Gpu.DrawingEnabled = false;
        Figure.None("fights that broke off", ClientRun.Play<FightBench>(limit: 300));
    }

    protected override IEnumerator Play()
    {
        yield return ToWorld();
        yield return Wait(() => Flow is { State: FlowState.InWorld, Systems.Visible: true }, 90, "the town");
        ClientRun.Server.Invoke(Gather).Wait();
        yield return Pause(6);

        long draws = 0, changes = 0;
        var frames = 0;
        for (var round = 0; round < Rounds; round++)
        {
            ClientRun.Server.Invoke(Strike).Wait();
            for (var end = Clock.Real + RoundSeconds; Clock.Real < end;)
            {
                var before = Gpu.Changes;
                yield return null;
                if (round < WarmUp) continue;
                draws += Gpu.DrawCalls;
                changes += Gpu.Changes - before;
                frames++;
            }
        }
        Figure.AtLeast($"draws of a frame in a fight of {People}", (double)draws / frames, LeastDraws);
        Figure.AtMost("changes of program, mesh, texture or value for each of them", (double)changes / draws, 2);
    }

    private static bool Gather(World world)
    {
        var hero = world.Heroes.First();
        for (var i = 0; i < People; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / People);
            var spot = hero.Walk.At(world.Now) + new Vector2(cos, sin) * Radius;
            world.StandIns.Bring(FirstPerson + (uint)i, $"Fighter{i + 1}", hero.Place!, spot);
        }
        return true;
    }

    /// <summary>Each strikes the three beside them.</summary>
    private static bool Strike(World world)
    {
        for (var i = 0; i < People; i++)
        {
            var skillUse = new SkillUse(Fighter(world, i), arts[i % arts.Length], level: 1) { Aim = new(Fighter(world, i + 1).Id) };
            for (var beside = 1; beside <= TargetsEach; beside++) skillUse.AddDamage(Fighter(world, i + beside), damage: 1);
            skillUse.Apply(world.Now);
        }
        return true;
    }

    private static Hero Fighter(World world, int number) => world.StandIns.Find(FirstPerson + (uint)(number % People))!.Hero!;
}
