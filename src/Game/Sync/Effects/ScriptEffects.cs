using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Plays effect scripts, by their names or by the numbers that the server uses.</summary>
internal sealed class ScriptEffects(Visit visit)
{
    public const int BirthEffect = 1, AppearEffect = 80;
    private const int TitanTown = 101;

    /// <summary>On titan maps, male and female players use each other's lists of effects.</summary>
    public bool SwapsGenderEffects => visit.MapNum != TitanTown && GameTables.IsTitanMap(visit.MapNum);

    /// <summary>The actor that can carry an effect: the hero or an object from the server, but not one of the map's own NPCs.</summary>
    public ActorBase? ActorOf(uint id) => id == visit.Session.HeroId ? visit.Hero.Avatar : visit.Actors.Find(id)?.Actor;

    /// <param name="targets">Visuals that aren't the caster's are shown on each of them; null for the cast's own target.</param>
    /// <param name="token">Number of the persistent effect or skill object that it ends with; 0 for an effect that ends by itself.</param>
    /// <param name="soundScript">Script whose sounds are played instead; empty for no sounds.</param>
    public void PlayVisuals(string? script, FxCast cast, List<TargetEntry>? targets = null, uint token = 0, string? soundScript = null)
    {
        var fx = SkillDb.Fx(script);
        if ((soundScript == null ? fx : SkillDb.Fx(soundScript)) is { Sounds.Length: > 0 } heard)
            visit.Visuals.PlaySounds(heard, cast.Caster, token);
        if (fx == null)
        {
            TellMissing(script);
            return;
        }
        if (token != 0 && fx is { EndFrame: > 0, Next.Length: > 0 })
            visit.Sync.Start(visit.Visuals.ContinueEffect(fx, cast, targets, token));
        foreach (var visual in fx.Visuals)
        {
            if (visual.caster || targets is not { Count: > 0 }) visit.Visuals.ScheduleVisual(fx, visual, cast, token);
            else
                foreach (var entry in targets)
                    if (ActorOf(entry.TargetID) is { } struck)
                        visit.Visuals.ScheduleVisual(fx, visual, cast with { Target = struck, Pivot = struck.Root.WorldPosition }, token);
        }
    }

    /// <summary>Plays a script on an actor; does nothing when there is none with this id.</summary>
    public void PlayObjectEffect(uint id, string? script)
    {
        if (ActorOf(id) is { } actor) PlayVisuals(script, FxCast.On(actor));
    }

    /// <param name="titanNum">Number to use instead for a player in a titan; 0 for none.</param>
    public void Play(uint id, int num, int titanNum)
    {
        if (visit.Ready && ActorOf(id) is { } actor) PlayScript(actor, num, ScriptFor(id, num, titanNum));
    }

    /// <summary>Plays an effect without its sounds, for an event that has a sound already.</summary>
    public void PlaySilent(uint id, int num, int titanNum)
    {
        if (ActorOf(id) is { } actor && ScriptFor(id, num, titanNum) is { } script) PlayScript(actor, num, script, soundScript: "");
    }

    public void PlayAt(ActorBase actor, int num, bool woman) =>
        PlayScript(actor, num, EffectNums.Script(num, actor is PlayerAvatar ? woman != SwapsGenderEffects : woman));

    private void PlayScript(ActorBase actor, int num, string? script, string? soundScript = null)
    {
        if (script == null)
        {
            visit.Sync.NumEffectsMissing++;
            TellMissing($"{num}");
            return;
        }
        visit.Sync.NumEffectsPlayed++;
        visit.Sync.LastNumEffect = $"{num} {script}";
        PlayVisuals(script, FxCast.On(actor), soundScript: soundScript);
    }

    public string? ScriptFor(uint id, int num, int titanNum)
    {
        if (titanNum > 0 && visit.Titans.Rides(id)) num = titanNum;
        return EffectNums.Script(num, ActorOf(id) is PlayerAvatar player && player.Woman != SwapsGenderEffects);
    }

    /// <summary>Name of the effect that is shown when a tactic of this kind begins; null for none.</summary>
    public static string? TacticStartEffect(string kind)
    {
        foreach (var row in Db.Get("TacticStartInfo")?.Rows ?? default)
            if (row.Length >= 7 && row[0] == kind) return row[6];
        return null;
    }

    // The tables write 0 for no effect.
    private static void TellMissing(string? effect)
    {
        if (effect is not (null or "" or "0") && SkillDb.Ready) Log.Missing("effect", effect);
    }
}
