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
    private double resumeAt;    // unscaled time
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

    /// <summary>A component that is merely switched off keeps its routines; its node doesn't.</summary>
    internal void StopIfOrphan()
    {
        if (!owner.Alive || !owner.Node.ActiveInHierarchy) Stop();
    }

    internal void Step()
    {
        if (stepping) return;
        StopIfOrphan();
        if (IsDone || Clock.Unscaled < resumeAt) return;
        stepping = true;
        try
        {
            if (!stepper.Step()) IsDone = true;
            pause = stepper.Yielded as Wait;
            resumeAt = pause == null ? 0 : Clock.Unscaled + pause.Length;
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
