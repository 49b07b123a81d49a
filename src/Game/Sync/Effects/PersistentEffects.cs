using System.Collections;
using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Effects that stay on an actor until they are removed. An actor has at most one for each key.</summary>
internal sealed class PersistentEffects(Visit visit)
{
    private const uint FirstFxToken = 0xF0000000;       // above the numbers of skill objects
    public const string DevaSet = DevaSetAura.Effect;

    private readonly Dictionary<long, uint> objectFx = [];
    private readonly HashSet<uint> fxTokens = [];
    private uint nextFxToken = FirstFxToken;

    /// <summary>End times of effects that end by themselves, in game time, by <see cref="FxKey"/>.</summary>
    private readonly Dictionary<long, double> fxExpire = [];

    private readonly List<long> expired = [];

    /// <summary>Joins an object's id and the key of one of its persistent effects.</summary>
    public static long FxKey(uint id, int key) => id * 256L + (byte)key;

    public bool Has(uint id, int key) => objectFx.ContainsKey(FxKey(id, key));

    public void Add(uint id, int key, int num, int titanNum) => AddScript(id, key, visit.Effects.ScriptFor(id, num, titanNum), aura: false);

    /// <param name="aura">An effect of worn items.</param>
    public void AddScript(uint id, int key, string? script, bool aura)
    {
        Remove(id, key);
        if (string.IsNullOrEmpty(script))
        {
            visit.Sync.NumEffectsMissing++;
            return;
        }
        if (visit.Effects.ActorOf(id) is not { } actor) return;
        var token = nextFxToken;
        nextFxToken = token == uint.MaxValue ? FirstFxToken : token + 1;
        fxTokens.Add(token);
        objectFx[FxKey(id, key)] = token;
        visit.Sync.ObjectEffectsAdded++;
        visit.Sync.LastNumEffect = $"{key}: {script}";

        if (script == DevaSet) visit.Sync.Start(ShowDevaAura(actor, token));
        else if (!aura) visit.Effects.PlayVisuals(script, FxCast.On(actor), token: token);
        else if (SkillDb.Fx(script) is { } fx)
            foreach (var visual in fx.Visuals) visit.Visuals.ShowAura(fx, visual, FxCast.On(actor), token);
    }

    public void Remove(uint id, int key)
    {
        fxExpire.Remove(FxKey(id, key));
        if (objectFx.Remove(FxKey(id, key), out var token)) fxTokens.Remove(token);
    }

    public void EndAfter(uint id, int key, double seconds) => fxExpire.TryAddBounded(FxKey(id, key), Clock.Time + seconds);

    /// <summary>Removes all persistent effects of an actor that leaves the map.</summary>
    public void Remove(uint id)
    {
        foreach (var key in objectFx.Keys)
            if (key >> 8 == id) Remove(id, (byte)key);
    }

    /// <summary>Whether a token is that of an actor's persistent effect, and not a skill object's number.</summary>
    public static bool BelongsToActor(uint token) => token >= FirstFxToken;

    public bool Alive(uint token) => token == 0 || visit.SkillObjects.Runs(token) || fxTokens.Contains(token);

    private IEnumerator ShowDevaAura(ActorBase wearer, uint token)
    {
        var aura = DevaSetAura.Attach(wearer.Root);
        try
        {
            while (wearer.Alive && aura.Alive && fxTokens.Contains(token))
            {
                aura.Node.Active = wearer.Shown;
                yield return null;
            }
        }
        finally
        {
            aura.Node.Destroy();
        }
    }

    public void Expire()
    {
        if (fxExpire.Count == 0) return;
        expired.Clear();
        foreach (var (key, time) in fxExpire)
            if (Clock.Time >= time) expired.Add(key);
        foreach (var key in expired)
        {
            fxExpire.Remove(key);
            Remove((uint)(key >> 8), (int)(key & 0xFF));
        }
    }
}
