using VQ.Actors;

namespace VQ.Game.Effects;

/// <summary>Who acts in an effect script, on whom, and where.</summary>
/// <param name="Pivot">Where visuals without an actor are placed, in metres.</param>
internal readonly record struct FxCast(ActorBase Caster, ActorBase? Target, Vector3 Pivot)
{
    /// <summary>An effect that an actor casts on itself, at its position.</summary>
    public static FxCast On(ActorBase actor) => new(actor, actor, actor.Root.WorldPosition);
}
