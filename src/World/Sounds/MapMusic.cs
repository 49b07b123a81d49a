using System.Collections;

namespace VQ.World;

/// <summary>
/// A map's music, and the sounds of the game, at the volumes that the player has chosen. Each map has one of these; the
/// sounds belong to the application.
/// </summary>
public sealed partial class MapMusic : Component
{
    public const string Music = Volumes.Music;
    public const string Effects = Volumes.Effects;

    // Around the plaza of one town, another piece fades in.
    private const int PlazaTown = 17;
    private const float PlazaX = 92, PlazaZ = 79, PlazaFull = 12, PlazaNone = 38, PlazaShare = 0.72f;     // metres

    private SoundSource? source, plazaMusic;
    private string filename = "";
    private Sound? track;
    private Routine? loading;
    private float musicLevel;
    private bool musicOn;

    public static int Volume(string key) => Volumes.Volume(key);

    public static bool Audible(string key) => Volumes.Audible(key);

    public static void ButtonSound() => Volumes.ButtonSound();

    /// <summary>The file of a map's music number; null for none.</summary>
    public static string? TrackOf(int number) => number switch
    {
        1657 => "BG_TitanIntro",
        1658 => "BG_Titan01",
        1660 => "bg_jinshi",
        1661 => "bg_geabong",
        1662 => "BG_Dungeon1",
        1663 => "bg_field",
        1666 or 1670 => "BG_Town1",
        >= 1667 and <= 1669 => "bg_login",
        1671 => "BG_Town2",
        _ => null,
    };

    /// <summary>How much of the plaza's music is heard so far from its middle, from 0 to 1.</summary>
    public static float PlazaWeight(float metres)
    {
        var t = Math.Clamp((metres - PlazaFull) / (PlazaNone - PlazaFull), 0, 1);
        return 1 - t * t * (3 - 2 * t);
    }

    /// <summary>Begins a map's music.</summary>
    public void Enter(int number)
    {
        if (Node.Get<LoadedMap>()?.MapNum == PlazaTown && Resources.Sound("Sound/RererJingleBells") is { } jingle)
        {
            plazaMusic = Looping();
            plazaMusic.Start(LoadPlazaMusic(plazaMusic, jingle));
        }
        Enabled = plazaMusic != null;
        if (TrackOf(number) is { } name)
        {
            filename = name;
            source = Looping();
        }
        ApplyVolume();
    }

    /// <summary>Applies the player's volume settings. Music that can't be heard isn't loaded.</summary>
    public void ApplyVolume()
    {
        musicLevel = Math.Clamp(Volume(Music) / 100f, 0, 1);
        musicOn = Audible(Music);
        MixMusic();
        // The source's own routine: this component rests on a map without a plaza.
        if (source != null && musicOn && musicLevel > 0 && track == null && loading is not { IsDone: false })
            loading = source.Start(LoadTrack(source));
    }

    protected override void OnFrame() => MixMusic();

    private SoundSource Looping()
    {
        var added = Node.Add<SoundSource>();
        added.Loop = true;
        return added;
    }

    private void MixMusic()
    {
        var plaza = plazaMusic != null && WorldScene.I is { Hero: not null, Map: { } map } scene && map.Node == Node
            ? PlazaWeight(Vector2.Distance(new(PlazaX, PlazaZ), new Vector2(scene.HeroPositionCm.X, scene.HeroPositionCm.Z) * Cm.ToMetres))
            : 0;
        if (source != null)
        {
            source.Volume = (1 - plaza) * musicLevel;
            source.Mute = !musicOn;
        }
        if (plazaMusic == null) return;
        plazaMusic.Volume = plaza * musicLevel * PlazaShare;
        plazaMusic.Mute = !musicOn;
        var heard = musicOn && plazaMusic.Volume > 0;
        if (heard && !plazaMusic.IsPlaying) plazaMusic.Play();
        else if (!heard && plazaMusic.IsPlaying) plazaMusic.Stop();
    }

    // It begins to play in the next frame in which it can be heard.
    private static IEnumerator LoadPlazaMusic(SoundSource on, Task<Sound?> jingle)
    {
        while (!jingle.IsCompleted) yield return null;
        on.Clip = jingle.Result;
    }

    private IEnumerator LoadTrack(SoundSource on)
    {
        using var file = HttpRequest.Get(Files.Url($"Music/{filename}.mp3"));
        yield return file;
        if (file.Succeeded) track = Sound.Stream(filename, file.Body!);
        else Log.Warn($"[VQ] music {filename}: {file.Error}");
        on.Clip = track;
        on.Play();
    }
}
