/*
 * Plays one hero through three situations in turn: at a wall, during a blow, and while following a
 * peer. Play records `start` once, and the later steps warp back to it or search from it, so it
 * must be set before they run. Every gesture is a function from a map direction to a coroutine,
 * which lets one loop try stick, keys, tap and click alike. OpenWay and FindWall choose ground on
 * which the expected result is possible, and Went then measures the progress in the direction
 * asked for.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>
/// Moves the hero by stick, keys, taps and clicks: out of a fight, up to a wall, and away from a player whom they
/// follow. Each check compares the hero's position about a second later.
/// </summary>
[Plays("controls", Limit = 240)]
internal sealed class ControlsScenario : WorldScenario
{
    private const float Second = 1.2f, Nudge = 0.2f;                // s
    private const float LongerThanBlows = 60;                       // s
    /// <summary>
    /// Stride is the least progress that counts as being led. Reach is how far away a tap or click
    /// is aimed, and the drift that is still tolerated.
    /// </summary>
    private const float Stride = 150, Reach = 500;      // cm
    private const int Directions = 24;
    private const int BeforeWall = 4; // cells
    private const uint Peer = 30_002;

    private Vector3 start;

    private static WalkGrid Grid => Sync.Current!.Scene.Grid!;

    /// <summary>Every way to send the hero in a direction of the map.</summary>
    private (string Name, Func<Vector3, IEnumerator> Go)[] Gestures =>
        [("the stick", way => Push(way, Second)), ("keys", way => HoldKeys(way, Second)), ("a tap", Tap), ("a click", Click)];

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        // Push needs a joystick that is running, so the touch controls are switched on only if
        // they are not yet visible.
        if (!Hud.MobileCombatVisible) yield return Hand.Click(Need(TouchToggle));
        Mock("calm 600");
        start = Sync.HeroPositionCm;
        yield return AtWalls();
        yield return DuringBlows();
        yield return WhileFollowing();
        yield return Shot("end");
    }

    private IEnumerator DuringBlows()
    {
        Step("a stick and a key that are let go during a blow leave the hero in the fight");
        var interval = GameLoop.DrawInterval;
        // The old interval is kept and put back in the finally block, since the loop's setting
        // would otherwise outlast this step.
        GameLoop.DrawInterval = LongerThanBlows; // a frame that is drawn may take longer than a blow
        try
        {
            yield return VQ.Engine.Wait.EndOfFrame;
            yield return StaysInFight("the stick", way => Push(way, Nudge));
            yield return StaysInFight("keys", way => HoldKeys(way, Nudge));
        }
        finally
        {
            GameLoop.DrawInterval = interval;
        }
        yield return VQ.Engine.Wait.EndOfFrame;
        Step("out of the fight");
        foreach (var (name, go) in Gestures)
        {
            // BeginBlow warps the hero back to the start, so the direction and the position are
            // taken only afterwards.
            yield return BeginBlow();
            var way = OpenWay();
            var from = Sync.HeroPositionCm;
            yield return go(way);
            // This wait gives up quietly when the time is over. The check after it then fails with
            // the distance actually covered.
            yield return WaitAWhile(() => Went(from, way) > Stride, 2 * Second);
            Check(Went(from, way) > Stride, $"{name} during a blow has led the hero {Went(from, way):0} cm that way");
            Check(!Sync.AutoAttacking, $"after {name} the hero still fights");
        }
    }

    /// <summary>
    /// Passes if a 0.2 s nudge neither ends the attack nor takes the hero 500 cm away within the
    /// next 2.4 s. Some movement is allowed, because the fight goes on.
    /// </summary>
    private IEnumerator StaysInFight(string name, Func<Vector3, IEnumerator> nudge)
    {
        yield return BeginBlow();
        var from = Sync.HeroPositionCm;
        yield return nudge(OpenWay());
        // The release must fall within the blow. If the skill has already ended, the case under
        // test did not occur, and the step fails instead of passing by luck.
        Check(Sync.HeroInSkill, $"the blow was over before {name} was let go: nothing is proven");
        yield return Pause(2 * Second);
        var gone = MapPoints.FlatDistance(from, Sync.HeroPositionCm);
        Check(gone < Reach && Sync.AutoAttacking, $"{name} has led the hero {gone:0} cm out of a fight (attacking: {Sync.AutoAttacking})");
    }

    /// <summary>
    /// Brings the hero to a known state: no movement, no target, at the start, with the previous
    /// blow finished. Only then is the attack ordered.
    /// </summary>
    private IEnumerator BeginBlow()
    {
        Sync.HeroMoveStop();
        Sync.OnClearTarget();
        yield return Warp(start.X, start.Z);
        Mock("gather 1 120");
        yield return Pause(0.5f);
        yield return Wait(() => !Sync.HeroInSkill, 5, "the end of the last blow");
        Sync.AttackNearest();
        // The count is read after the order, so the wait ends only on a skill sent later and still
        // running, not on a remnant of an earlier fight.
        var blows = Sync.SkillsSent;
        yield return Wait(() => Sync.SkillsSent > blows && Sync.HeroInSkill, 10, "a blow");
    }

    private IEnumerator WhileFollowing()
    {
        Step("away from somebody whom the hero follows");
        Mock("peer");
        yield return Wait(() => Sync.Find(Peer) != null, 10, "somebody to follow");
        foreach (var (name, go) in Gestures)
        {
            yield return Warp(start.X, start.Z);
            // The peer needs a clear line of 1500 cm, so that it is still walking ahead while the
            // hero follows for a second.
            var ahead = OpenWay(3 * Reach);
            var there = Sync.HeroPositionCm + ahead * 3 * Reach;
            Sync.FollowPlayer = Peer;
            Mock(FormattableString.Invariant($"peerwalk {there.X} {there.Z}"));
            yield return Wait(() => Sync.HeroMoving, 5, "the hero to follow");
            yield return Pause(Second);
            var from = Sync.HeroPositionCm;
            // The hero has moved since the warp, so an open direction is sought again from the
            // present place.
            var way = OpenWay();
            yield return go(way);
            yield return WaitAWhile(() => Went(from, way) > Stride, Second);
            Check(Sync.FollowPlayer == 0, $"after {name} the hero still follows");
            Check(Went(from, way) > Stride, $"{name} has led the follower {Went(from, way):0} cm that way");
        }
    }

    private IEnumerator AtWalls()
    {
        Step("at a wall");
        var wall = FindWall();
        // Counted before the pushes and compared after all of them, so older refusals in the chat
        // don't matter.
        var refusals = Refusals();
        (string Name, Func<Vector3, IEnumerator> Go)[] pushes =
            [("the stick", way => Push(way, 2 * Second)), ("keys", way => HoldKeys(way, 2 * Second))];
        foreach (var (name, go) in pushes)
        {
            yield return Warp(wall.X, wall.Z);
            yield return go(Vector3.UnitX);
            var gone = MapPoints.FlatDistance(wall, Sync.HeroPositionCm);
            // Pushed straight at the wall, the hero may slide a little, but must stay within 1000
            // cm and must not get 500 cm past the starting x.
            Check(gone < 2 * Reach && Sync.HeroPositionCm.X < wall.X + Reach, $"{name} has led the hero {gone:0} cm round the wall");
            yield return Warp(wall.X, wall.Z);
            // The wall runs along z, so a diagonal push is blocked in x and must still yield more
            // than 150 cm in z.
            yield return go(Vector3.Normalize(new(1, 0, 1)));
            Check(Sync.HeroPositionCm.Z - wall.Z > Stride, $"{name} doesn't lead the hero along the wall");
        }
        Check(Refusals() == refusals, "the player is told that the hero can't go there");

        Step("a tap while the stick is pushed");
        yield return Warp(wall.X, wall.Z);
        // The push lasts 3.6 s and is awaited only at the end. The two pauses take 2.4 s, which
        // leaves the stick held while the tap is made and judged.
        var thumb = Push(Vector3.UnitX, 3 * Second);
        yield return Pause(Second);
        var from = Sync.HeroPositionCm;
        yield return Tap(-Vector3.UnitX);
        yield return Pause(Second);
        Check(Went(from, -Vector3.UnitX) > Stride, "a tap while the stick is pushed leads nowhere");
        yield return thumb;

        Step("out of a wall");
        // The wall's face is 4 cells ahead, so 7 cells ahead is meant to be inside it. FindWall
        // examines nothing behind the face, hence the check that follows.
        var inside = wall + Vector3.UnitX * (BeforeWall + 3) * Grid.CellSize;
        yield return Warp(inside.X, inside.Z);
        Check(!Grid.IsWalkable(inside.X, inside.Z), "the hero doesn't stand in the wall");
        Sync.MoveHeroTo(start);
        yield return WaitAWhile(() => Grid.IsWalkable(Sync.HeroPositionCm.X, Sync.HeroPositionCm.Z), 2 * Second);
        Check(Grid.IsWalkable(Sync.HeroPositionCm.X, Sync.HeroPositionCm.Z), "the hero can't get out of the wall");
    }

    private static int Refusals() => Sys.Lines.ChatLog.Count(line => line.Text.Contains(Txt.MoveBlocked, StringComparison.Ordinal));

    /// <summary>
    /// Progress along `way`, which must have length one. A move of (300, 0, 100) along (1, 0, 0)
    /// gives 300; sideways movement adds nothing, and going back is negative.
    /// </summary>
    private static float Went(Vector3 from, Vector3 way) => Vector3.Dot(Sync.HeroPositionCm - from, way);

    /// <summary>A place in front of a long straight wall, which lies toward +x.</summary>
    private Vector3 FindWall()
    {
        const int Along = 8, Around = 200; // cells
        int heroX = Grid.CellX(start.X), heroZ = Grid.CellZ(start.Z);
        // Searches outward from the hero, so nearer rows come first. Ring 2, for example, tests
        // five columns in each of the rows two cells below and above.
        for (var ring = 0; ring < Around; ring++)
            for (var x = heroX - ring; x <= heroX + ring; x++)
                foreach (var z in new[] { heroZ - ring, heroZ + ring })
                    if (IsBeforeWall(x, z)) return Cm.ToVector(Grid.CellPoint(x + z * Grid.Width));
        throw new TestFailure("there is no wall near the hero");

        static bool IsBeforeWall(int x, int z)
        {
            // Examines 17 rows of 13 cells. Columns -8 to 3 must be free and column 4 blocked in
            // every row, which leaves room to slide along a straight face.
            for (var along = -Along; along <= Along; along++)
                for (var across = -Along; across <= BeforeWall; across++)
                    if (Grid.IsBlockedCell(x + across, z + along) != (across == BeforeWall)) return false;
            return true;
        }
    }

    /// <summary>A direction without obstacles, in which a click on open ground can send the hero.</summary>
    private static Vector3 OpenWay(float length = Reach)
    {
        var hero = Sync.HeroPositionCm;
        for (var i = 0; i < Directions; i++)
        {
            // Tries 24 directions, 15 degrees apart, and takes the first that fits. The line must
            // be clear for `length`, but the screen point is tested at Reach, where Tap and Click
            // aim.
            var way = GameAngle.ToDirection(360f * i / Directions);
            var goal = hero + way * length;
            if (Grid.LineClear(hero.X, hero.Z, goal.X, goal.Z) && IsOpen(PointAt(way))) return way;
        }
        throw new TestFailure("there is no open ground around the hero");
    }

    /// <summary>
    /// The ground height is put in before projecting; with the hero's own height the point would
    /// miss the goal on a slope.
    /// </summary>
    private static Vector2 PointAt(Vector3 way)
    {
        var goal = Sync.HeroPositionCm + way * Reach;
        return Hand.ScreenOf(Cm.ToScene(goal with { Y = Grid.HeightAt(goal.X, goal.Z) }));
    }

    /// <summary>
    /// The point must be on screen, under no interface element and near nothing that can be picked,
    /// or the gesture would hit that instead of the ground.
    /// </summary>
    private static bool IsOpen(Vector2 point) =>
        WorldCamera.OnScreen(point) && Hand.TopAt(point) == null && Sync.Current!.Picking.Pick(point, Picking.TouchInflation) == null;

    private IEnumerator Tap(Vector3 way) => Hand.Tap(PointAt(way));

    private IEnumerator Click(Vector3 way) => Hand.Click(PointAt(way));

    private IEnumerator Push(Vector3 way, float seconds) =>
        Hand.HoldThumb(Hand.PointOn(NodePath.All<MobileJoystick>().First(stick => stick.Running), OnScreen(way)), seconds);

    private IEnumerator HoldKeys(Vector3 way, float seconds)
    {
        const float Eighth = 0.38f; // sine of half of 45 degrees
        var to = OnScreen(way);
        var keys = new List<Key>();
        // Picks the nearest of eight directions. (0.2, 0.98) presses W alone, while (0.5, 0.87)
        // presses D and W. A direction of length one exceeds the limit on at least one axis, so
        // some key is held.
        if (MathF.Abs(to.X) > Eighth) keys.Add(to.X > 0 ? Key.D : Key.A);
        if (MathF.Abs(to.Y) > Eighth) keys.Add(to.Y > 0 ? Key.W : Key.S);
        yield return Hand.Press(Key.Tab);
        yield return Hand.Hold(seconds, [.. keys]);
        yield return Hand.Press(Key.Tab);
    }

    /// <summary>A direction of the map as the camera sees it: to the right and forward.</summary>
    private static Vector2 OnScreen(Vector3 way)
    {
        var forward = Sync.Current!.Scene.Cam!.ForwardFlat();
        // Up crossed with forward gives right: with the camera facing +z, right is +x.
        return new(Vector3.Dot(way, Vector3.Cross(Vector3.UnitY, forward)), Vector3.Dot(way, forward));
    }
}
