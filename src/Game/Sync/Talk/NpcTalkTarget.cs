namespace VQ.Game.Sync;

/// <summary>An NPC that has agreed to talk with the hero.</summary>
public sealed record NpcTalkTarget(uint Id, int Unique, int Kind, int Job, string Name, Vector3 Pos);
