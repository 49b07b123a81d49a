using System.Collections;

namespace VQ.Engine;

/// <summary>
/// All objects of the application, and the order in which a frame calls them: first steps and per-frame steps in
/// order of creation, routines, late steps by their order number, removals.
/// </summary>
public static class Scene
{
    private static readonly Dictionary<Type, Moments> momentsOf = [];
    private static readonly List<Node> roots = [];
    private static readonly List<Component> framed = [];
    private static readonly List<Component> late = [];
    private static readonly List<Component> newLate = [];
    private static readonly List<Routine> routines = [];
    private static readonly List<Node> goneNodes = [];
    private static readonly List<Component> goneComponents = [];

    [Flags]
    private enum Moments { None = 0, Started = 1, Frame = 2, Late = 4 }

    public static IReadOnlyList<Node> Roots => roots;

    internal static List<Node> RootList => roots;

    /// <summary>Every component of a kind, on inactive objects too.</summary>
    public static List<T> All<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in roots) root.All(found);
        return found;
    }

    /// <summary>Finds a node by the names on its path, such as "HUD/hud/minimap"; null if there is none.</summary>
    public static Node? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var root in roots)
            if (root.Alive && root.Name == name) return slash < 0 ? root : root.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>One frame's worth of behaviour; drawing comes after it.</summary>
    internal static void Step()
    {
        StepFrame();
        StepRoutines(endOfFrame: false);
        StepLate();
        RemoveDestroyed();
    }

    /// <summary>Resumes what waits until everything has been drawn.</summary>
    internal static void EndFrame()
    {
        StepRoutines(endOfFrame: true);
        RemoveDestroyed();
    }

    internal static bool EndOfFrameAwaited() => routines.Exists(static routine => routine.WaitsForEndOfFrame);

    internal static void LoseFocus()
    {
        foreach (var component in All<Component>())
            if (component.Running) component.InvokeSafely(Component.Moment.FocusLost);
    }

    /// <summary>Removes every object at once. For tests, and for the end of the application.</summary>
    internal static void Clear()
    {
        for (var i = roots.Count - 1; i >= 0; i--) roots[i].Destroy();
        RemoveDestroyed();
        foreach (var routine in routines.ToArray()) routine.Stop();
        routines.Clear();
    }

    internal static Routine Start(Component owner, IEnumerator body)
    {
        var routine = new Routine(owner, body);
        routines.Add(routine);
        routine.Step();
        return routine;
    }

    /// <summary>Ends the routines whose node is gone or switched off.</summary>
    internal static void StopOrphans()
    {
        // Their clean-up may start others.
        for (var i = 0; i < routines.Count; i++) routines[i].StopIfOrphan();
    }

    internal static void AddRoot(Node node) => roots.Add(node);

    internal static void DropRoot(Node node) => roots.Remove(node);

    internal static void Register(Component component)
    {
        var moments = MomentsOf(component.GetType());
        if (moments != Moments.None) framed.Add(component);
        if ((moments & Moments.Late) != 0) newLate.Add(component);
    }

    internal static void Remove(Node node) => goneNodes.Add(node);

    internal static void Remove(Component component)
    {
        if (!component.Alive) return;
        component.Alive = false;
        goneComponents.Add(component);
    }

    private static void StepFrame()
    {
        // What is created during this loop joins its end: built first, then started and stepped.
        for (var i = 0; i < framed.Count; i++)
        {
            var component = framed[i];
            if (!component.Running) continue;
            if (!component.Started)
            {
                component.Started = true;
                component.InvokeSafely(Component.Moment.Started);
                if (!component.Running) continue;
            }
            component.InvokeSafely(Component.Moment.Frame);
        }
    }

    private static void StepLate()
    {
        // What a late step creates waits for the next frame, so that the order stays as it is meanwhile.
        foreach (var component in newLate)
        {
            var at = late.Count;
            while (at > 0 && late[at - 1].LateOrder > component.LateOrder) at--;
            late.Insert(at, component);
        }
        newLate.Clear();
        for (var i = 0; i < late.Count; i++)
            if (late[i].Started && late[i].Running) late[i].InvokeSafely(Component.Moment.Late);
    }

    private static void StepRoutines(bool endOfFrame)
    {
        // One that starts during this loop has already had its first step.
        for (int i = 0, n = routines.Count; i < n && i < routines.Count; i++)
            if (routines[i].WaitsForEndOfFrame == endOfFrame) routines[i].Step();
        routines.RemoveAll(static r => r.IsDone);
    }

    private static void RemoveDestroyed()
    {
        if (goneNodes.Count == 0 && goneComponents.Count == 0) return;
        // Hooks may remove more; the lists grow while they are walked.
        for (int c = 0, n = 0; c < goneComponents.Count || n < goneNodes.Count;)
        {
            if (c < goneComponents.Count) goneComponents[c].Node.TearDown(goneComponents[c++]);
            else goneNodes[n++].TearDown();
        }
        goneComponents.Clear();
        goneNodes.Clear();
        framed.RemoveAll(static c => !c.Alive);
        late.RemoveAll(static c => !c.Alive);
        StopOrphans();
        routines.RemoveAll(static r => r.IsDone);
    }

    private static Moments MomentsOf(Type type)
    {
        if (momentsOf.TryGetValue(type, out var known)) return known;
        var moments = Moments.None;
        if (Component.Overrides(type, Component.Moment.Started)) moments |= Moments.Started;
        if (Component.Overrides(type, Component.Moment.Frame)) moments |= Moments.Frame;
        if (Component.Overrides(type, Component.Moment.Late)) moments |= Moments.Late;
        return momentsOf[type] = moments;
    }
}
