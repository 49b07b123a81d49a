using System.Collections;

namespace VQ.Engine;

/// <summary>Something that ends by itself, later. A routine that yields one goes on when it is done.</summary>
public interface IAsyncOp
{
    bool IsDone { get; }
}

/// <summary>
/// Steps one routine, and the routines that it yields, by hand. A nested routine starts in the same step,
/// and its parent goes on in the step in which it ends; anything else that is yielded ends the step.
/// </summary>
public sealed class CoStepper(IEnumerator root) : IDisposable
{
    private readonly Stack<IEnumerator> stack = new([root]);
    private IAsyncOp? awaited;

    /// <summary>What the last step yielded, when that was neither a routine nor an operation.</summary>
    public object? Yielded { get; private set; }

    public bool Finished => stack.Count == 0 && awaited == null;

    public bool WaitingOnAsync => awaited is { IsDone: false };

    /// <summary>True while the routine is running. Its exceptions pass through to the caller.</summary>
    public bool Step()
    {
        if (awaited != null)
        {
            if (!awaited.IsDone) return true;
            awaited = null;
        }
        while (stack.TryPeek(out var top))
        {
            if (!top.MoveNext())
            {
                // The routine may have disposed this stepper while it ran.
                if (stack.TryPeek(out var still) && still == top) stack.Pop();
                (top as IDisposable)?.Dispose();
                continue;
            }
            Yielded = top.Current;
            switch (Yielded)
            {
                case IEnumerator nested:
                    stack.Push(nested);
                    continue;
                case IAsyncOp { IsDone: true }:
                    continue;
                case IAsyncOp operation:
                    awaited = operation;
                    return true;
                default:
                    return true;
            }
        }
        return false;
    }

    /// <summary>Runs the clean-up of every routine that is still open, innermost first.</summary>
    public void Dispose()
    {
        awaited = null;
        while (stack.TryPop(out var routine))
        {
            try
            {
                (routine as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Error("[VQ] cleaning up a stopped routine", e);
            }
        }
    }
}
