using System.Collections;
using System.Reflection;

namespace VQ.Engine;

/// <summary>
/// A piece of behaviour on a <see cref="Node"/>. Its moments: created (at once), enabled, started (once, before
/// its first step, after the code that built it has finished), every frame, late, disabled, destroyed.
/// </summary>
public abstract class Component
{
    private bool enabled = true;

    public Node Node { get; internal set; } = null!;

    /// <summary>The node as a rectangle; only for components of the user interface.</summary>
    public RectNode Rt => (RectNode)Node;

    public bool Alive { get; internal set; } = true;

    /// <summary>The component's own switch; see <see cref="Running"/>.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Alive, switched on, and on a node that is active with all its parents.</summary>
    public bool Running => enabled && Alive && Node.ActiveInHierarchy;

    internal bool Started { get; set; }

    internal bool WasRunning { get; set; }

    /// <summary>Late steps run from the smallest number to the largest.</summary>
    public virtual int LateOrder => 0;

    /// <summary>Starts a routine, which runs at once up to its first pause. It ends when the node goes or is switched off.</summary>
    public Routine Start(IEnumerator body) => Scene.Start(this, body);

    /// <summary>Takes this component off its node at the end of the frame.</summary>
    public void Remove() => Scene.Remove(this);

    public string Describe() => $"{GetType().Name} on \"{Node.Path}\"";

    /// <summary>Called once, at the moment in which the component is added to its node.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the component starts running; see Running.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first OnFrame, when the code that built the node has finished.</summary>
    protected virtual void OnStarted() { }

    /// <summary>Called once a frame, in the order in which components were created.</summary>
    protected virtual void OnFrame() { }

    /// <summary>Called once a frame after all OnFrame calls and routines, ordered by LateOrder.</summary>
    protected virtual void OnLate() { }

    /// <summary>The node's rectangle has another size than before.</summary>
    protected virtual void OnResized() { }

    /// <summary>Called each time the component stops running.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Called once, when the component or its node is removed.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>The player has gone to another window.</summary>
    protected virtual void OnFocusLost() { }

    /// <summary>Puts one like this on another node; most kinds are not for copying.</summary>
    internal virtual void CopyTo(Node other) { }

    /// <summary>Tells the component when it has begun or ceased to run.</summary>
    internal void Refresh()
    {
        var running = Running;
        if (running == WasRunning) return;
        WasRunning = running;
        if (running) InvokeSafely(Moment.Enabled);
        else InvokeSafely(Moment.Disabled);
    }

    /// <summary>Calls one hook. An exception is logged and stops nothing else.</summary>
    internal void InvokeSafely(Moment moment)
    {
        try
        {
            switch (moment)
            {
                case Moment.Created: OnCreated(); break;
                case Moment.Enabled: OnEnabled(); break;
                case Moment.Started: OnStarted(); break;
                case Moment.Frame: OnFrame(); break;
                case Moment.Late: OnLate(); break;
                case Moment.Resized: OnResized(); break;
                case Moment.Disabled: OnDisabled(); break;
                case Moment.Destroyed: OnDestroyed(); break;
                case Moment.FocusLost: OnFocusLost(); break;
            }
        }
        catch (Exception e)
        {
            RepeatedErrors.Report(this, moment.ToString(), $"[VQ] {moment} of {Describe()} failed", e);
        }
    }

    /// <summary>Whether a kind of component does anything at a moment; the others are never called.</summary>
    internal static bool Overrides(Type type, Moment moment) =>
        type.GetMethod("On" + moment, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    internal enum Moment { Created, Enabled, Started, Frame, Late, Resized, Disabled, Destroyed, FocusLost }
}
