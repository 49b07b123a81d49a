using VQ.Actors;

namespace VQ.Game.Effects;

/// <summary>Who acts in an effect script, on whom, and where.</summary>
/// <param name="Pivot">In metres; what stands on the ground does so here.</param>
internal readonly record struct FxCast(ActorBase Caster, ActorBase? Target, Vector3 Pivot)
{
    /// <summary>Somebody's own effect, where he is.</summary>
    public static FxCast On(ActorBase actor) => new(actor, actor, actor.Root.WorldPosition);
}
