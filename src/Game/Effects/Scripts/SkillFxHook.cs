namespace VQ.Game.Effects;

/// <summary>Counts the moments at which skills show something. Tests may listen.</summary>
public static class SkillFxHook
{
    private const int LoggedCalls = 40;

    /// <summary>The moment, the effect script and the object.</summary>
    public static Action<string, string, uint>? Play { get; set; }

    public static int Calls { get; private set; }

    public static Dictionary<string, int> ByPhase { get; } = [];

    /// <param name="phase">"start" of a cast, its "use", a lasting "object", what it "maintain"s on the hero.</param>
    public static void Fire(string phase, string effect, uint objectId)
    {
        if (effect is "" or "0") return;
        ByPhase[phase] = ByPhase.GetValueOrDefault(phase) + 1;
        Calls++;
        var last = Calls == LoggedCalls ? " (further calls are not logged)" : "";
        if (Calls <= LoggedCalls) Log.Info($"[VQ] skill fx hook: {phase} {effect} on object {objectId}{last}");
        Play?.Invoke(phase, effect, objectId);
    }
}
