/*
 * Checks how loud music and combat sounds are at given distances, using silent sound files written
 * into a temporary packaged folder. One test moves the hero towards the plaza and reads two
 * sources; the other calls the static functions of MapMusic with cameras in different places. The
 * folder has to exist before the constructor writes to it, and it is removed after the maps that
 * use it.
 */
using VQ.Engine.Tests;
using VQ.Game.Tests.World;

namespace VQ.Game.Tests.Sync;

public sealed class MusicTests : IDisposable
{
    private const int PlazaTown = 17;

    private readonly PackagedFolder packaged = new();
    private readonly MapWorld maps = new();

    public MusicTests()
    {
        Write("data/Music/bg_field.mp3");
        Write("resources/Sound/RererJingleBells.wav");
        Write("resources/Sound/Combat/monsterHit.wav");
    }

    public void Dispose()
    {
        maps.Dispose();
        packaged.Dispose();
    }

    [Fact]
    public void Near_the_plaza_its_music_takes_over()
    {
        var map = new TestMap();
        map.Info = map.Info.Replace("\"bgm\": 0", "\"bgm\": 1663", StringComparison.Ordinal);
        var scene = maps.Add(PlazaTown, map).Enter(PlazaTown, new(4000, 0, 7900)).Settle();
        var sources = new List<SoundSource>();
        // The order matters: the plaza's source is collected first and the map's own track second.
        scene.Map!.Node.All(sources);
        var plaza = sources[0];
        var track = sources[1];
        maps.Until(() => track.IsPlaying && plaza.Clip != null);

        (float, float, bool) At(float metres)
        {
            // The plaza's centre is at x = 9200 cm, so At(25) puts the hero at x = 6700.
            scene.SetHeroPosition(new(9200 - metres * 100, 0, 7900), 0);
            MapWorld.Frames(1);
            return (MathF.Round(track.Volume, 3), MathF.Round(plaza.Volume, 3), plaza.IsPlaying);
        }
        // At 38 metres only the track is heard, at 12 only the plaza. Halfway, at 25, each has
        // half its full volume: 0.375 of 0.75 and 0.27 of 0.54.
        Assert.Equal((0.75f, 0, false), At(38));
        Assert.Equal((0.375f, 0.27f, true), At(25));
        Assert.Equal((0, 0.54f, true), At(12));

        Settings.Set("vq.audio.music.on", 0);
        scene.Map.Node.Get<MapMusic>()!.ApplyVolume();
        // The hero still stands 12 metres away, where the plaza would play, so it is the setting
        // that silences it.
        Assert.Equal((true, true, false), (track.Mute, plaza.Mute, plaza.IsPlaying));
    }

    [Fact]
    public void Blows_fade_with_the_distance()
    {
        // Full up to 15 metres and silent from 70. Between them the gain falls evenly: (70 - 42.5)
        // / (70 - 15) = 0.5.
        Assert.Equal([1, 0.5f, 0, 0], new[] { 15, 42.5f, 70, 200 }.Select(metres => MapMusic.CombatGain(metres, 70)));
        var camera = new Node("camera").Add<Camera>();
        camera.FieldOfView = 60;
        camera.Aspect = 16 / 9f;
        camera.Far = 300;
        Assert.Equal(70, MapMusic.HearingRadius(null, default));
        camera.Node.Place(new(0, 20, 0), Quaternion.CreateFromYawPitchRoll(0, 1.3f, 0));
        Assert.Equal(70, MapMusic.HearingRadius(camera, default));
        // Both see the horizon: from near the hero, and from the widest zoom.
        camera.Node.Place(new(0, 6, -9), Quaternion.CreateFromYawPitchRoll(0, 0.5f, 0));
        Assert.Equal(70, MapMusic.HearingRadius(camera, default));
        camera.Node.Place(new(0, 34, -57), Quaternion.CreateFromYawPitchRoll(0, 0.5f, 0));
        // The pitch is the same as before, so the larger radius comes from the camera's distance
        // to the hero at the origin.
        Assert.InRange(MapMusic.HearingRadius(camera, default), 120, 200);

        Boot.Root = new Node("app");     // what sounds play on
        var played = new List<string>();
        void Hear(string key, SoundSource source) => played.Add(key);
        MapMusic.CombatPlayed += Hear;
        MapMusic.CombatSound("monsterHit", default, monsterDeath: false);
        MapMusic.CombatSound("unknown", default, monsterDeath: true);
        Settings.Set("vq.audio.effects.on", 0);
        MapMusic.CombatSound("monsterHit", default, monsterDeath: false);
        MapMusic.CombatPlayed -= Hear;
        Boot.Root = null;
        // The unknown key and the blow with effects switched off must not raise the event.
        Assert.Equal(["monsterHit"], played);
    }

    /// <summary>A second of silence.</summary>
    private static void Write(string path)
    {
        // Mono, 16 bits, 8000 samples a second: 16000 bytes last one second. The RIFF size is that
        // plus the 36 header bytes that follow it. The u8 literals are written as bare bytes,
        // whereas a string would get a length prefix.
        var file = new FileInfo(Path.Combine(AppFolders.Packaged, path));
        file.Directory!.Create();
        using var w = new BinaryWriter(file.Create());
        w.Write("RIFF"u8);
        w.Write(36 + 16000);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)1);
        w.Write(8000);
        w.Write(16000);
        w.Write((short)2);
        w.Write((short)16);
        w.Write("data"u8);
        w.Write(16000);
        w.Write(new byte[16000]);
    }
}
