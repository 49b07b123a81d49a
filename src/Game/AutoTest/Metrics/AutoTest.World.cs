/*
 * Writes the totals of a stay in the world: objects, moves, fights, messages, the hero, textures,
 * the map and the frame rate. WorldMetrics reads counters kept by other objects, and the fields
 * worldFrames, worldTime and worstFrame, which must be complete by then. A group whose source is
 * absent is left out, so its keys are missing rather than zero.
 */
using VQ.Actors;
using VQ.World;

namespace VQ.Game.AutoTests;

// What happened in the world, and what it took.
public sealed partial class AutoTest
{
    private void WorldMetrics()
    {
        // Without a world nothing is written, not even the texture and frame figures further down.
        if (flow.World is not { } sync) return;
        Metric("objects_seen", sync.ObjectsSeen);
        Metric("monsters_seen", sync.MonstersSeen);
        Metric("players_seen", sync.PlayersSeen);
        Metric("npcs_seen", sync.NpcsSeen);
        Metric("actors_now", sync.ActorCount);
        Metric("static_npcs_replaced_by_server_npcs", sync.StaticNpcReplaced);
        Metric("static_npcs_shown", WorldActors.I?.Npcs.Count ?? 0);
        Metric("move_requests_sent", sync.MovesSent);
        Metric("move_stops_sent", sync.StopsSent);
        Metric("corrections_received", sync.CorrectionsReceived);
        Metric("skills_sent", sync.SkillsSent);
        Metric("skills_refused", sync.SkillsRefused);
        Metric("hits_dealt", sync.HitsDealt);
        Metric("damage_dealt", sync.DamageDealt);
        Metric("hits_taken", sync.HitsTaken);
        Metric("damage_taken", sync.DamageTaken);
        Metric("kills", sync.Kills);
        if (flow.Net?.Game is { } game)
        {
            Metric("agent_messages_sent", game.Stats.MessagesSent);
            Metric("agent_messages_received", game.Stats.MessagesReceived);
            Metric("agent_messages_dropped", game.Stats.Dropped);
            Metric("packets_unhandled_total", game.Stats.UnhandledTotal);
            var unhandled = game.Stats.Unhandled();
            // Each entry reads category/protocol, name and count, as in "3/17 Name x4".
            Metric("packets_unhandled", unhandled.Count == 0 ? "none" : string.Join("; ", unhandled.Select(m => $"{m.Category}/{m.Protocol} {m.Name} x{m.Unhandled}")));
            if (game.World is { } world)
            {
                Metric("hero_level", world.Level);
                Metric("hero_exp", world.Exp);
                Metric("hero_life", $"{world.Life}/{world.MaxLife}");
            }
        }
        Metric("world_texture_mb", TextureMegabytes(out var textures));
        Metric("world_textures", textures);
        // Reuses the variable of the first count, so world_textures has to be written before this
        // call.
        Metric("world_content_texture_mb", ContentTextureMegabytes(out textures));
        Metric("world_content_textures", textures);
        // Forces a full garbage collection, so the figure leaves out garbage but the call costs
        // time.
        Metric("world_velmo_allocated_mb", AllocatedMegabytes());
        if (WorldScene.I?.Map is { } map)
        {
            Metric("map_build_seconds", map.LoadSeconds);
            Metric("map_tile_mode", map.TileMode);
        }
        // Guards the division. For example, 3000 frames in 60 s give 50, and a worst frame of
        // 0.045 s gives 45 ms.
        if (worldTime <= 0) return;
        Metric("world_fps_average", worldFrames / worldTime);
        Metric("world_worst_frame_ms", worstFrame * 1000);
    }
}
