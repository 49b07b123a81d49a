namespace VQ.Game.Sync;

/// <summary>Somebody who has agreed to talk with the hero.</summary>
public sealed record NpcTalkTarget(uint Id, int Unique, int Kind, int Job, string Name, Vector3 Pos);
