using System.Reflection;
using System.Runtime.CompilerServices;

namespace VQ.Engine;

/// <summary>
/// Turns code into machine code on another thread while the player logs in. Else the main thread does that at each method's
/// first call, and the first frames in the world and each window's first opening stutter.
/// </summary>
public static class Precompiler
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static Thread? worker;

    /// <summary>Turn this off for runs in which short pauses do not matter.</summary>
    public static bool Enabled { get; set; } = true;

    public static bool Busy => worker is { IsAlive: true };

    /// <param name="types">Those that are needed soonest first.</param>
    public static void Start(IEnumerable<Type> types)
    {
        if (!Enabled || worker != null) return;
        worker = new Thread(() => Compile(types)) { Name = "precompiler", IsBackground = true, Priority = ThreadPriority.BelowNormal };
        worker.Start();
    }

    private static void Compile(IEnumerable<Type> types)
    {
        foreach (var type in types.Where(type => !type.ContainsGenericParameters))
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
                if (!method.ContainsGenericParameters && HasCode(method)) Compile(method.MethodHandle);
    }

    private static void Compile(RuntimeMethodHandle method)
    {
        // A virtual method has no entry point until one is requested, and without one PrepareMethod skips it.
        _ = method.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method);
    }

    private static bool HasCode(MethodBase method) =>
        !method.IsAbstract && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
        && (method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) == MethodImplAttributes.IL;
}
