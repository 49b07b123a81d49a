using System.Collections;
using VQ.Actors;
using VQ.Game.Effects;

namespace VQ.Game.Sync;

// Effects that stay on somebody until they are taken away: one for each of his keys.
public sealed partial class WorldSync
{
    private const uint FirstFxToken = 0xF0000000;       // above the numbers of skill objects
    private const string DevaSet = "equip_deva_elements";

    private readonly Dictionary<long, uint> objectFx = [];
    private readonly HashSet<uint> fxTokens = [];
    private uint nextFxToken = FirstFxToken;

    /// <summary>Effects that end by themselves: when, in game time, by <see cref="FxKey"/>.</summary>
    private readonly Dictionary<long, double> fxExpire = [];

    private readonly HashSet<uint> stallSitting = [];

    public int ObjectEffectsAdded { get; private set; }

    /// <summary>Under which an object carries a lasting effect.</summary>
    public static long FxKey(uint id, int key) => id * 256L + (byte)key;

    public bool HasObjectFx(uint id, int key) => objectFx.ContainsKey(FxKey(id, key));

    private void AddObjectFx(uint id, int key, int num, int titanNum) => AddObjectFxScript(id, key, ScriptFor(id, num, titanNum), aura: false);

    /// <param name="aura">Of worn items.</param>
    private void AddObjectFxScript(uint id, int key, string? script, bool aura)
    {
        RemoveObjectFx(id, key);
        if (string.IsNullOrEmpty(script))
        {
            NumEffectsMissing++;
            return;
        }
        if (actorRoot == null || EffectActor(id) is not { } actor) return;
        var token = nextFxToken;
        nextFxToken = token == uint.MaxValue ? FirstFxToken : token + 1;
        fxTokens.Add(token);
        objectFx[FxKey(id, key)] = token;
        ObjectEffectsAdded++;
        LastNumEffect = $"{key}: {script}";

        if (script == DevaSet) Start(ShowDevaAura(actor, token));
        else if (!aura) PlayVisuals(script, FxCast.On(actor), lasting: token);
        else if (SkillDb.Fx(script) is { } fx)
            foreach (var visual in fx.Visuals) Start(RunVisual(fx, visual, FxCast.On(actor), token, fxMapGeneration, aura: true));
    }

    private void RemoveObjectFx(uint id, int key)
    {
        fxExpire.Remove(FxKey(id, key));
        if (objectFx.Remove(FxKey(id, key), out var token)) fxTokens.Remove(token);
    }

    /// <summary>All lasting effects of somebody who leaves.</summary>
    private void RemoveObjectFx(uint id)
    {
        stallSitting.Remove(id);
        foreach (var key in objectFx.Keys)
            if (key >> 8 == id) RemoveObjectFx(id, (byte)key);
    }

    /// <summary>All lasting effects of the map, and its weather.</summary>
    private void ClearObjectFx()
    {
        fxMapGeneration++;
        objectFx.Clear();
        fxTokens.Clear();
        fxExpire.Clear();
        stallSitting.Clear();
        (heroMoveFx, effectModels) = (0, null);
        ClearWeather();
    }

    private bool LastingAlive(uint lasting) => lasting == 0 || skillObjs.ContainsKey(lasting) || fxTokens.Contains(lasting);

    private IEnumerator ShowDevaAura(ActorBase wearer, uint token)
    {
        var aura = DevaSetAura.Attach(wearer.Root);
        try
        {
            while (wearer.Alive && aura.Alive && fxTokens.Contains(token)) yield return null;
        }
        finally
        {
            aura.Node.Destroy();
        }
    }

    /// <summary>Lets somebody sit behind his stall.</summary>
    private void StallPose(uint id, PlayerAvatar avatar, bool on)
    {
        if (on ? !stallSitting.Add(id) : !stallSitting.Remove(id)) return;
        avatar.PlayStateMotion(PlayerMotions.StreetStallStart, PlayerMotions.StreetStallIng, PlayerMotions.StreetStallEnd, on);
    }
}
