using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;

namespace VQ.Game.Sync;

// What is seen and heard when something happens: effect scripts, by their names or by the numbers that the server uses.
public sealed partial class WorldSync
{
    private const int BirthEffect = 1, AppearEffect = 80;

    public int NumEffectsPlayed { get; private set; }

    public int NumEffectsMissing { get; private set; }

    /// <summary>The effect last played for the server: its number or key, and its script.</summary>
    public string LastNumEffect { get; private set; } = "";

    /// <summary>Who can carry an effect: the hero and whoever the server shows, but not the map's own people.</summary>
    private ActorBase? EffectActor(uint id) => id == session?.HeroId ? HeroAvatar : Find(id)?.Actor;

    /// <param name="targets">Visuals that aren't the caster's are shown on each of them; null for the cast's own target.</param>
    /// <param name="lasting">What keeps a lasting effect alive: a token or a skill object; 0 for an effect that passes.</param>
    /// <param name="soundScript">Gives the sounds in the script's place; an empty one gives none.</param>
    private void PlayVisuals(string? script, FxCast cast, List<TargetEntry>? targets = null, uint lasting = 0, string? soundScript = null)
    {
        if (actorRoot == null) return;
        var fx = SkillDb.Fx(script);
        if ((soundScript == null ? fx : SkillDb.Fx(soundScript)) is { Sounds.Length: > 0 } heard) PlaySounds(heard, cast.Caster, lasting);
        if (fx == null) return;
        if (lasting != 0 && fx is { EndFrame: > 0, Next.Length: > 0 }) Start(ContinueEffect(fx, cast, targets, lasting, fxMapGeneration));
        foreach (var visual in fx.Visuals)
        {
            if (visual.caster || targets is not { Count: > 0 }) ScheduleVisual(fx, visual, cast, lasting);
            else
                foreach (var entry in targets)
                    if (EffectActor(entry.TargetID) is { } struck)
                        ScheduleVisual(fx, visual, cast with { Target = struck, Pivot = struck.Root.WorldPosition }, lasting);
        }
    }

    /// <summary>Shows a script on somebody; nothing when he can't be seen.</summary>
    public void PlayObjectEffect(uint id, string? script)
    {
        if (EffectActor(id) is { } actor) PlayVisuals(script, FxCast.On(actor));
    }

    /// <param name="titanNum">In the number's place for a rider of a titan; 0 for none.</param>
    private void PlayEffectNum(uint id, int num, int titanNum)
    {
        if (Ready && EffectActor(id) is { } actor) PlayScript(actor, num, ScriptFor(id, num, titanNum));
    }

    /// <summary>As when it is an effect of something that has its own sound.</summary>
    private void PlayEffectNumSilent(uint id, int num, int titanNum)
    {
        if (EffectActor(id) is { } actor && ScriptFor(id, num, titanNum) is { } script) PlayScript(actor, num, script, soundScript: "");
    }

    private void PlayEffectNumAt(ActorBase actor, int num, bool woman) =>
        PlayScript(actor, num, EffectNums.Script(num, actor is PlayerAvatar ? woman != SwapsFxLists : woman));

    private void PlayScript(ActorBase actor, int num, string? script, string? soundScript = null)
    {
        if (script == null)
        {
            NumEffectsMissing++;
            return;
        }
        NumEffectsPlayed++;
        LastNumEffect = $"{num} {script}";
        PlayVisuals(script, FxCast.On(actor), soundScript: soundScript);
    }

    private string? ScriptFor(uint id, int num, int titanNum)
    {
        if (titanNum > 0 && RidesTitan(id)) num = titanNum;
        return EffectNums.Script(num, EffectActor(id) is PlayerAvatar player && player.Woman != SwapsFxLists);
    }

    /// <summary>What is seen when a tactic of this kind begins; null for none.</summary>
    private static string? TacticStartEffect(string kind)
    {
        foreach (var row in Db.Get("TacticStartInfo")?.Rows ?? default)
            if (row.Length >= 7 && row[0] == kind) return row[6];
        return null;
    }
}
