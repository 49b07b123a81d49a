/*
 * Holds the fighting styles as tables of joint angles and turns them into animations. A style's
 * Guard is laid over the general stance to give Ready, from which Stand makes an idle loop and
 * Strike a single blow. Strike picks a landing frame and a set of arm poses by the number of the
 * blow, and times the body poses Drawn and Forward around the same frame. Both kinds of clip are
 * built on Ready, so one can follow the other without a jump. The styles are static and shared,
 * and their order in All is their numbering.
 */
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>How people fight, by what they hold: how they stand ready, and six blows that follow each other.</summary>
/// <param name="Guard">Joint angles that replace those of the general fighting stance.</param>
/// <param name="Lands">The frame at which each blow hits.</param>
/// <param name="Moves">Wind up, strike, follow through; they are taken in turn.</param>
internal sealed record Fighting(Pose Guard, int[] Lands, (Pose Wind, Pose Strike, Pose Through)[] Moves)
{
    /// <summary>
    /// Landing frames for styles without a rhythm of their own. They share this one array, so
    /// changing an element retimes all of them. It has to stand above the styles: static fields are
    /// set in textual order, and a style built earlier would receive null.
    /// </summary>
    private static readonly int[] even = [14, 14, 15, 14, 14, 15];

    /// <summary>
    /// Three movements serve six blows: a cut from above, with the upper arm going from 150 through
    /// 80 to 30, a sweep across, with its second angle going from -62 to 84, and a thrust that
    /// opens the elbow from 112 to 2 and then almost stays there. Blows 0 and 3 share the first
    /// movement but land at frames 11 and 14, so the repetition shows less. HoldR turns the weapon
    /// in the hand and has to be tuned together with arm and elbow.
    /// </summary>
    public static readonly Fighting Sword = new(
        new()
        {
            [ArmR] = new(20, 6, 26),
            [ElbowR] = new(78, 0, 0),
            [HandR] = default,
            [HoldR] = new(-58, 0, 0),
            [ArmL] = new(36, 0, 20),
            [ElbowL] = new(96, 20, 0),
            [HandL] = new(-20, 0, 0)
        },
        [11, 15, 18, 14, 18, 15],
        [
            (new() { [ArmR] = new(150, 20, 24), [ElbowR] = new(70, 0, 0), [HoldR] = new(-10, 0, 0), [ArmL] = new(62, 0, 10), [ElbowL] = new(20, 0, 0) },
                new() { [ArmR] = new(80, 26, 6), [ElbowR] = new(10, 0, 0), [HoldR] = new(-72, 0, 0), [ArmL] = new(-30, 0, 44), [ElbowL] = new(30, 0, 0) },
                new() { [ArmR] = new(30, -20, -8), [ElbowR] = new(22, 0, 0), [HoldR] = new(-80, 0, 0), [ArmL] = new(-34, 0, 56), [ElbowL] = new(24, 0, 0) }),
            (new() { [ArmR] = new(58, -62, 0), [ElbowR] = new(96, 0, 0), [HoldR] = new(-40, 0, 40), [ArmL] = new(50, -20, 10), [ElbowL] = new(80, 0, 0) },
                new() { [ArmR] = new(84, 30, 10), [ElbowR] = new(8, 0, 0), [HoldR] = new(-74, 0, 60), [ArmL] = new(-18, 0, 60), [ElbowL] = new(20, 0, 0) },
                new() { [ArmR] = new(74, 84, 10), [ElbowR] = new(16, 0, 0), [HoldR] = new(-70, 0, 60), [ArmL] = new(-30, 0, 66), [ElbowL] = new(20, 0, 0) }),
            (new() { [ArmR] = new(-24, 0, 30), [ElbowR] = new(112, 0, 0), [HoldR] = new(-66, 0, 0), [ArmL] = new(86, 0, 6), [ElbowL] = new(14, 0, 0) },
                new() { [ArmR] = new(94, 33, 2), [ElbowR] = new(2, 0, 0), [HoldR] = new(-88, 0, 0), [ArmL] = new(-52, 0, 30), [ElbowL] = new(10, 0, 0) },
                new() { [ArmR] = new(93, 33, 2), [ElbowR] = new(4, 0, 0), [HoldR] = new(-88, 0, 0), [ArmL] = new(-54, 0, 32), [ElbowL] = new(10, 0, 0) }),
        ]);

    /// <summary>
    /// The hands are empty, so no pose sets HoldR. In the first movement the right elbow opens from
    /// 118 to 3 while the left one closes from 20 to 120, one arm pulling back as the other
    /// strikes. The second swings the right arm across. In the third both arms push, and the second
    /// angle of the arms has opposite signs, 26 and -30, to bring the palms together in front.
    /// </summary>
    public static readonly Fighting Fists = new(
        new() { [ArmR] = new(24, 4, 18), [ElbowR] = new(112, 0, 0), [HandR] = default, [ArmL] = new(52, 0, 14), [ElbowL] = new(72, 0, 0) },
        [13, 13, 12, 12, 12, 12],
        [
            (new() { [ArmR] = new(-30, 0, 24), [ElbowR] = new(118, 0, 0), [ArmL] = new(78, 0, 8), [ElbowL] = new(20, 0, 0) },
                new() { [ArmR] = new(92, 30, 4), [ElbowR] = new(3, -70, 0), [ArmL] = new(-14, 0, 16), [ElbowL] = new(120, 0, 0) },
                new() { [ArmR] = new(88, 26, 4), [ElbowR] = new(12, -70, 0), [ArmL] = new(-16, 0, 18), [ElbowL] = new(120, 0, 0) }),
            (new() { [ArmR] = new(70, 80, 20), [ElbowR] = new(86, 0, 0), [ArmL] = new(60, 0, 20), [ElbowL] = new(90, 0, 0) },
                new() { [ArmR] = new(84, 6, 10), [ElbowR] = new(50, 0, 0), [ArmL] = new(-10, 0, 30), [ElbowL] = new(110, 0, 0) },
                new() { [ArmR] = new(70, -40, 6), [ElbowR] = new(72, 0, 0), [ArmL] = new(-12, 0, 34), [ElbowL] = new(104, 0, 0) }),
            // Both palms.
            (new() { [ArmR] = new(10, 0, 20), [ElbowR] = new(124, 0, 0), [ArmL] = new(10, 0, 20), [ElbowL] = new(124, 0, 0) },
                new() { [ArmR] = new(84, 26, 8), [ElbowR] = new(10, 0, 0), [HandR] = new(50, 0, 0), [ArmL] = new(84, -30, 8), [ElbowL] = new(10, 0, 0),
                    [HandL] = new(50, 0, 0) },
                new() { [ArmR] = new(80, 28, 12), [ElbowR] = new(16, 0, 0), [HandR] = new(40, 0, 0), [ArmL] = new(80, -28, 12), [ElbowL] = new(16, 0, 0),
                    [HandL] = new(40, 0, 0) }),
        ]);

    /// <summary>One heavy edge: from above, from the side, from below.</summary>
    public static readonly Fighting Sabre = new(
        new() { [ArmR] = new(34, 10, 30), [ElbowR] = new(96, 0, 0), [HandR] = default, [HoldR] = new(-30, 0, -20), [ArmL] = new(50, 0, 18), [ElbowL] = new(70, 0, 0) },
        even,
        [
            (new() { [ArmR] = new(168, 30, 20), [ElbowR] = new(96, 0, 0), [HoldR] = new(10, 0, 0), [ArmL] = new(70, 0, 10), [ElbowL] = new(20, 0, 0) },
                new() { [ArmR] = new(66, 22, 4), [ElbowR] = new(8, 0, 0), [HoldR] = new(-60, 0, 0), [ArmL] = new(-20, 0, 50), [ElbowL] = new(30, 0, 0) },
                new() { [ArmR] = new(16, -26, -10), [ElbowR] = new(14, 0, 0), [HoldR] = new(-64, 0, 0), [ArmL] = new(-24, 0, 60), [ElbowL] = new(24, 0, 0) }),
            (new() { [ArmR] = new(78, 96, 20), [ElbowR] = new(60, 0, 0), [HoldR] = new(-40, 0, -70), [ArmL] = new(60, 0, 20), [ElbowL] = new(60, 0, 0) },
                new() { [ArmR] = new(80, 20, 8), [ElbowR] = new(8, 0, 0), [HoldR] = new(-70, 0, -80), [ArmL] = new(-10, 0, 60), [ElbowL] = new(20, 0, 0) },
                new() { [ArmR] = new(72, -50, 4), [ElbowR] = new(30, 0, 0), [HoldR] = new(-70, 0, -80), [ArmL] = new(-20, 0, 70), [ElbowL] = new(20, 0, 0) }),
            (new() { [ArmR] = new(-34, 0, 34), [ElbowR] = new(20, 0, 0), [HoldR] = new(-60, 0, 0), [ArmL] = new(60, 0, 10), [ElbowL] = new(40, 0, 0) },
                new() { [ArmR] = new(84, 22, 6), [ElbowR] = new(8, 0, 0), [HoldR] = new(-40, 0, 0), [ArmL] = new(-20, 0, 40), [ElbowL] = new(30, 0, 0) },
                new() { [ArmR] = new(140, 10, 14), [ElbowR] = new(20, 0, 0), [HoldR] = new(-20, 0, 0), [ArmL] = new(-24, 0, 50), [ElbowL] = new(30, 0, 0) }),
        ]);

    /// <summary>The left hand leads the shaft, the right one drives it.</summary>
    public static readonly Fighting Spear = new(
        new() { [ArmR] = new(-42, 0, 14), [ElbowR] = new(100, 0, 0), [HandR] = default, [Pose.Aim(HoldR)] = new(9, 14, 0), [Pose.Grip(HandL)] = new(0, 0, -0.46f) },
        even,
        [
            (new() { [ArmR] = new(-58, 0, 20), [ElbowR] = new(108, 0, 0), [Pose.Aim(HoldR)] = new(4, 8, 0), [Pose.Grip(HandL)] = new(0, 0, -0.56f) },
                new() { [ArmR] = new(44, -12, 6), [ElbowR] = new(44, 0, 0), [Pose.Aim(HoldR)] = new(7, 6, 0), [Pose.Grip(HandL)] = new(0, 0, -0.3f) },
                new() { [ArmR] = new(40, -12, 6), [ElbowR] = new(50, 0, 0), [Pose.Aim(HoldR)] = new(8, 6, 0), [Pose.Grip(HandL)] = new(0, 0, -0.32f) }),
            (new() { [ArmR] = new(46, 30, 30), [ElbowR] = new(100, 0, 0), [Pose.Aim(HoldR)] = new(104, 10, 0), [Pose.Grip(HandL)] = new(0, 0, -0.34f) },
                new() { [ArmR] = new(6, 0, 16), [ElbowR] = new(70, 0, 0), [Pose.Aim(HoldR)] = new(2, 4, 0), [Pose.Grip(HandL)] = new(0, 0, -0.4f) },
                new() { [ArmR] = new(0, 0, 16), [ElbowR] = new(66, 0, 0), [Pose.Aim(HoldR)] = new(-12, 4, 0), [Pose.Grip(HandL)] = new(0, 0, -0.4f) }),
        ]);

    /// <summary>The bow stands in the left hand, the right one draws its string to the ear and lets go.</summary>
    public static readonly Fighting Bow = new(
        new() { [ArmL] = new(26, 0, 30), [ElbowL] = new(34, 0, 0), [HoldL] = new(-16, 60, 0), [HandR] = default, [Pose.Grip(HandR)] = new(0, 0.16f, 0) },
        even,
        [
            (new() { [ArmL] = new(8, 0, 80), [ElbowL] = new(8, 0, 0), [HoldL] = new(0, 88, 0), [Pose.Grip(HandR)] = new(0, 0.12f, 0) },
                new() { [ArmL] = new(8, 0, 86), [ElbowL] = new(3, 0, 0), [HoldL] = new(0, 88, 0), [Pose.Grip(HandR)] = new(0, 0.6f, 0.02f) },
                new() { [ArmL] = new(8, 0, 84), [ElbowL] = new(5, 0, 0), [HoldL] = new(0, 88, 0), [Pose.Grip(HandR)] = new(0, 0.74f, 0.1f) }),
        ])
    { Drawn = Footwork.Aside, Forward = Footwork.Aside };

    /// <summary>Out of the sleeve, before anybody has seen the hand move.</summary>
    public static readonly Fighting Darts = new(
        new() { [ArmR] = new(40, -20, 12), [ElbowR] = new(100, 0, 0), [HandR] = default, [ArmL] = new(30, -20, 14), [ElbowL] = new(96, 0, 0) },
        even,
        [
            (new() { [ArmR] = new(70, -50, 6), [ElbowR] = new(130, 0, 0), [ArmL] = new(60, 0, 20), [ElbowL] = new(40, 0, 0) },
                new() { [ArmR] = new(88, 34, 6), [ElbowR] = new(6, 0, 0), [HandR] = new(0, 0, -30), [ArmL] = new(-20, 0, 40), [ElbowL] = new(50, 0, 0) },
                new() { [ArmR] = new(80, 60, 8), [ElbowR] = new(10, 0, 0), [HandR] = new(0, 0, -40), [ArmL] = new(-24, 0, 50), [ElbowL] = new(40, 0, 0) }),
            (new() { [ArmR] = new(140, 0, 40), [ElbowR] = new(110, 0, 0), [ArmL] = new(140, 0, 40), [ElbowL] = new(110, 0, 0) },
                new() { [ArmR] = new(76, 34, 10), [ElbowR] = new(8, 0, 0), [ArmL] = new(76, -14, 10), [ElbowL] = new(8, 0, 0) },
                new() { [ArmR] = new(40, 30, 20), [ElbowR] = new(10, 0, 0), [ArmL] = new(40, 0, 24), [ElbowL] = new(10, 0, 0) }),
        ]);

    /// <summary>Bent over long arms, as apes stand.</summary>
    public static readonly Fighting Ape = new(
        new() { [Waist] = new(20, 6, 0), [Chest] = new(24, 8, 0), [ArmR] = new(4, 0, 26), [ElbowR] = new(34, 0, 0), [ArmL] = new(10, 0, 28), [ElbowL] = new(40, 0, 0) },
            even,
        [
            (new() { [ArmR] = new(170, 0, 30), [ElbowR] = new(60, 0, 0), [ArmL] = new(170, 0, 30), [ElbowL] = new(60, 0, 0) },
                new() { [ArmR] = new(64, 24, 4), [ElbowR] = new(10, 0, 0), [ArmL] = new(64, -24, 4), [ElbowL] = new(10, 0, 0) },
                new() { [ArmR] = new(40, 20, 8), [ElbowR] = new(20, 0, 0), [ArmL] = new(40, -20, 8), [ElbowL] = new(20, 0, 0) }),
            (new() { [ArmR] = new(40, 100, 30), [ElbowR] = new(40, 0, 0), [ArmL] = new(20, 0, 40), [ElbowL] = new(50, 0, 0) },
                new() { [ArmR] = new(76, 10, 10), [ElbowR] = new(20, 0, 0), [ArmL] = new(-10, 0, 50), [ElbowL] = new(40, 0, 0) },
                new() { [ArmR] = new(60, -50, 6), [ElbowR] = new(40, 0, 0), [ArmL] = new(-14, 0, 56), [ElbowL] = new(40, 0, 0) }),
        ]);

    /// <summary>By the kind of weapon, from 1.</summary>
    public static readonly Fighting[] All = [Sword, Fists, Sabre, Spear, Bow, Darts];

    /// <summary>The body before the blow, and in it.</summary>
    public Pose Drawn { get; init; } = Footwork.Coil;
    /// <summary>
    /// Drawn and Forward move the body, while Moves moves mainly the arms; Strike weaves the two
    /// together. Bow sets both to the same pose, so the archer stays turned aside from the draw
    /// until after the shot.
    /// </summary>
    public Pose Forward { get; init; } = Footwork.Lunge;

    /// <summary>
    /// Worked out once, during construction, with the entries of Guard replacing those of the
    /// stance. A copy made by a with expression that changes Guard would keep the old Ready.
    /// </summary>
    public Pose Ready { get; } = Footwork.Stance.With(Guard);

    /// <summary>
    /// A loop of 50 frames that sways around Ready by 8 mm and at most a few degrees, like
    /// breathing. The last argument grows from 0.05 at the chest to 0.3 at the left elbow, so the
    /// joints don't move in step and the body doesn't look stiff.
    /// </summary>
    public PoseTimeline Stand() => new PoseTimeline(50, repeats: true).At(0, Ready)
        .Wave(Pose.Place, new(0, 0.008f, 0)).Wave(Chest, new(-1.5f, 0, 0), 1, 0.05f).Wave(Waist, new(-0.8f, 1, 0), 1, 0.1f)
        .Wave(ArmR, new(2, 0, 1.2f), 1, 0.15f).Wave(ArmL, new(2, 0, 1.2f), 1, 0.2f).Wave(ElbowR, new(2.5f, 0, 0), 1, 0.25f)
        .Wave(ElbowL, new(2.5f, 0, 0), 1, 0.3f);

    /// <summary>Slowly back, fast forward, slowly home. The hips go first, the arm is late.</summary>
    public PoseTimeline Strike(int number)
    {
        // Numbers past the end start over, so blow 7 of six uses entry 1. The number must not be
        // negative, because the remainder would be negative too and the index would throw.
        var lands = Lands[number % Lands.Length];
        // Wraps by its own length, independently of the landing frames. Blow 4 of Sword lands at
        // frame 18 and uses movement 1; Bow has a single movement and repeats it for each blow.
        var (wind, strike, through) = Moves[number % Moves.Length];
        // Leaves at least 12 frames after the hit for the way home, and makes no blow shorter than
        // 24. A hit at 11 ends at 24, one at 18 ends at 30.
        var end = Math.Max(24, lands + 12);
        // The length is one more than the last frame because frames count from 0. The keys are not
        // added in order of time: first those of the body, then those of the arms. For a hit at 18
        // the body is drawn at 9 and forward from 16.5 to 22, while the arms wind up until 11.16,
        // strike at 18 and follow through until 22.5. Landing frames must be above 3, or Drawn
        // would no longer come before Forward.
        return new PoseTimeline(end + 1, repeats: false).At(0, Ready)
            .At(lands * 0.5f, Drawn).At(lands - 1.5f, Forward).At(lands + 4, Forward)
            .At(lands * 0.62f, wind).At(lands, strike).At(lands + 4.5f, through).At(end, Ready);
    }
}
