/*
 * Gathers the figures of a stay in the world into a RunRecord: what the hero met and did, the
 * message traffic, the memory held and the frame rate. Write reads the counters of the current
 * GameFlow, takes memory figures from ResourceMetrics and leaves the frame figures to the given
 * FrameWatch. Connection, server-side hero and map are each optional, and their keys are left out
 * when they are absent.
 */
using VQ.Actors;
using VQ.Game.Flow;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>What happened in the world, and what it took.</summary>
internal static class PlayMetrics
{
    public static void Write(RunRecord record, FrameWatch frames)
    {
        // Matches only if there is a flow with a world; otherwise nothing is written, including
        // the frame figures at the end.
        if (GameFlow.I is not { World: { } sync } flow) return;
        record.Metric("objects_seen", sync.ObjectsSeen);
        record.Metric("monsters_seen", sync.MonstersSeen);
        record.Metric("players_seen", sync.PlayersSeen);
        record.Metric("npcs_seen", sync.NpcsSeen);
        record.Metric("actors_now", sync.ActorCount);
        record.Metric("static_npcs_replaced_by_server_npcs", sync.StaticNpcReplaced);
        record.Metric("static_npcs_shown", WorldActors.I?.Npcs.Count ?? 0);
        record.Metric("move_requests_sent", sync.MovesSent);
        record.Metric("move_stops_sent", sync.StopsSent);
        record.Metric("corrections_received", sync.CorrectionsReceived);
        record.Metric("skills_sent", sync.SkillsSent);
        record.Metric("skills_refused", sync.SkillsRefused);
        record.Metric("hits_dealt", sync.HitsDealt);
        record.Metric("damage_dealt", sync.DamageDealt);
        record.Metric("hits_taken", sync.HitsTaken);
        record.Metric("damage_taken", sync.DamageTaken);
        record.Metric("kills", sync.Kills);
        if (flow.Net?.Game is { } game)
        {
            record.Metric("agent_messages_sent", game.Stats.MessagesSent);
            record.Metric("agent_messages_received", game.Stats.MessagesReceived);
            record.Metric("agent_messages_dropped", game.Stats.Dropped);
            record.Metric("packets_unhandled_total", game.Stats.UnhandledTotal);
            // The query is lazy and runs in the Join below, where DefaultIfEmpty turns an empty
            // result into "none".
            var unhandled = game.Stats.Unhandled().Select(m => $"{m.Category}/{m.Protocol} {m.Name} x{m.Unhandled}");
            record.Metric("packets_unhandled", string.Join("; ", unhandled.DefaultIfEmpty("none")));
            if (game.World is { } world)
            {
                record.Metric("hero_level", world.Level);
                record.Metric("hero_exp", world.Exp);
                record.Metric("hero_life", $"{world.Life}/{world.MaxLife}");
            }
        }
        record.Metric("world_texture_mb", ResourceMetrics.TextureMegabytes(out var textures));
        record.Metric("world_textures", textures);
        // Overwrites the count of all textures with that of content textures, so the order of
        // these four lines matters.
        record.Metric("world_content_texture_mb", ResourceMetrics.ContentTextureMegabytes(out textures));
        record.Metric("world_content_textures", textures);
        // Collects garbage first, which makes the current frame slow; FrameWatch.SkipFrame exists
        // to keep such a frame out of the figures.
        record.Metric("world_velmo_allocated_mb", ResourceMetrics.AllocatedMegabytes());
        if (WorldScene.I?.Map is { } map)
        {
            record.Metric("map_build_seconds", map.LoadSeconds);
            record.Metric("map_tile_mode", map.TileMode);
        }
        // Adds nothing if no frame time was counted.
        frames.Write(record);
    }
}
