namespace VQ.Game.Sync;

/// <summary>What a player may want to do in the world.</summary>
[Flags]
public enum HeroActions
{
    Walk = 1,
    Strike = 2,
    Talk = 4,
    Chat = 8,
    UseItem = 16,
    Leave = 32,
}
