using System.Collections;

namespace VQ.Engine;

/// <summary>
/// A routine that the scene resumes once a frame. It ends by itself, by <see cref="Stop"/>, with an error,
/// or with its owner; its clean-up runs in every case.
/// </summary>
public sealed class Routine : IAsyncOp
{
    private readonly CoStepper stepper;
    private readonly Component owner;
    private Wait? pause;
    private bool stepping;

    internal Routine(Component owner, IEnumerator body)
    {
        this.owner = owner;
        stepper = new CoStepper(body);
    }

    public bool IsDone { get; private set; }

    internal bool WaitsForEndOfFrame => pause == Wait.EndOfFrame;

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // A routine that stops itself is cleaned up when its own step has returned.
        if (!stepping) stepper.Dispose();
    }

    internal void StopIfOrphan()
    {
        if (!owner.Running) Stop();
    }

    internal void Step()
    {
        if (IsDone || stepping) return;
        if (!owner.Running)
        {
            Stop();
            return;
        }
        if (pause != null && pause != Wait.EndOfFrame && !pause.Over) return;
        pause = null;
        stepping = true;
        try
        {
            if (!stepper.Step()) IsDone = true;
            pause = stepper.Yielded as Wait;
            _ = pause?.Over;    // a timed pause counts from here
        }
        catch (Exception e)
        {
            IsDone = true;
            Log.Error($"[VQ] a routine of {owner.Describe()} ended", e);
        }
        finally
        {
            stepping = false;
            if (IsDone) stepper.Dispose();
        }
    }
}
