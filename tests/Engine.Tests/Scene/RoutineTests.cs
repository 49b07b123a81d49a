/*
 * Checks how routines are stepped, nested, stopped and ended. Inner and Outer write to the log as
 * they start, go on and clean up, so the order of its lines shows which code ran and when. Two
 * tests drive a CoStepper by hand. The others start routines on an Owner component and let Frames
 * move the clock.
 */
using System.Collections;

namespace VQ.Engine.Tests;

public sealed class RoutineTests : SceneTest
{
    /// <summary>
    /// xUnit makes a new object for each test, so the list starts empty every time.
    /// </summary>
    private readonly List<string> log = [];

    private sealed class Owner : Component;

    private sealed class Operation : IAsyncOp
    {
        public bool IsDone { get; set; }
    }

    /// <summary>
    /// Nothing in an iterator runs before its first step. The finally block runs when the body
    /// ends, or when the routine is disposed at a pause.
    /// </summary>
    private IEnumerator Inner(int pauses)
    {
        try
        {
            log.Add("inner");
            for (var i = 0; i < pauses; i++) yield return null;
        }
        finally
        {
            log.Add("inner cleaned");
        }
    }

    private IEnumerator Outer(int pauses)
    {
        try
        {
            yield return Inner(pauses);
            log.Add("outer goes on");
        }
        finally
        {
            log.Add("outer cleaned");
        }
    }

    /// <summary>
    /// With two pauses, step one enters Inner and stops at its first pause, and step two stops at
    /// the second. Step three ends Inner, goes on in Outer and ends that too, so it returns false.
    /// A further step returns false again and logs nothing.
    /// </summary>
    [Fact]
    public void By_hand_a_nested_routine_starts_and_ends_within_its_parents_steps()
    {
        using var stepper = new CoStepper(Outer(2));
        Assert.True(stepper.Step());
        Assert.True(stepper.Step());
        Assert.False(stepper.Step());
        Assert.True(stepper.Finished);
        Assert.False(stepper.Step());
        Assert.Equal(["inner", "inner cleaned", "outer goes on", "outer cleaned"], log);
    }

    [Fact]
    public void An_operation_that_is_done_costs_no_step_and_another_is_waited_for()
    {
        var operation = new Operation();
        IEnumerator Body()
        {
            // This one is done already, so the first step passes over it and stops at the second
            // operation.
            yield return new Operation { IsDone = true };
            yield return operation;
        }
        using var stepper = new CoStepper(Body());
        Assert.True(stepper.Step());
        Assert.True(stepper.WaitingOnAsync);
        operation.IsDone = true;
        Assert.False(stepper.Step());
    }

    [Fact]
    public void Starting_runs_up_to_the_first_pause_and_stopping_cleans_up_from_the_inside()
    {
        var owner = new Node("owner").Add<Owner>();
        var routine = owner.Start(Outer(5));
        Assert.Equal(["inner"], log);
        Frames(2);
        routine.Stop();
        // "outer goes on" is missing because stopping runs only the finally blocks, the inner one
        // first.
        Assert.Equal(["inner", "inner cleaned", "outer cleaned"], log);
    }

    [Theory]
    [InlineData("destroyed", true)]
    [InlineData("deactivated for a moment", true)]
    [InlineData("component switched off", false)]
    public void A_routine_ends_with_its_owners_node(string how, bool ends)
    {
        var owner = new Node("owner").Add<Owner>();
        // Fifty pauses outlast the single frame below, so the routine can only be done if its
        // owner ended it.
        var routine = owner.Start(Outer(50));
        if (how == "destroyed") owner.Node.Destroy();
        else if (ends) owner.Node.Active = false;
        else owner.Enabled = false;
        // The node is active again before any frame runs, so a check made once a frame would miss
        // the gap. The routine must end all the same.
        owner.Node.Active = true;
        Frames();
        Assert.Equal(ends, routine.IsDone);
        Assert.Equal(ends ? "outer cleaned" : "inner", log[^1]);
    }

    [Fact]
    [LogsErrors("on purpose")]
    public void Pauses_last_as_long_as_they_say_and_an_error_ends_one_routine_only()
    {
        var owner = new Node("owner").Add<Owner>();
        IEnumerator Timed()
        {
            yield return Wait.Seconds(0.05);
            log.Add("timed");
            yield return Wait.EndOfFrame;
            log.Add("drawn");
        }
        IEnumerator Failing()
        {
            yield return null;
            throw new InvalidOperationException("on purpose");
        }
        var timed = owner.Start(Timed());
        var failing = owner.Start(Failing());
        // Two frames make 0.04 s, less than the 0.05 s asked for, so the log is still empty. The
        // third reaches 0.06 s, and the wait for the end of the frame is over within that same
        // frame.
        Frames(2);
        Assert.True(failing.IsDone);
        Assert.Empty(log);
        Frames();
        Assert.Equal(["timed", "drawn"], log);
        Frames();
        Assert.True(timed.IsDone);
    }
}
