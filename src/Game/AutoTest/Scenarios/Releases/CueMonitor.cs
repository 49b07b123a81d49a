using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>
/// Until it is disposed, everything is silent but one kind of combat sound, at full volume; it measures what comes out.
/// </summary>
internal sealed class CueMonitor : IDisposable
{
    public static readonly string[] CastCues = ["524", "525"];

    private const float Audible = 0.0001f;
    private const int MixingTime = 500; // ms

    private readonly string deathCue;
    private readonly float volume = Mixer.Volume;
    private readonly List<SoundSource> muted = [.. Scene.All<SoundSource>().Where(source => !source.Mute)];
    private readonly float[] samples = new float[Mixer.KeptSamples];

    public CueMonitor(string deathCue, bool deathOnly)
    {
        this.deathCue = deathCue;
        DeathOnly = deathOnly;
        muted.ForEach(source => source.Mute = true);
        Mixer.Volume = 1;
        MapMusic.CombatPlayed += OnCue;
    }

    public bool DeathOnly { get; }

    public int Casts { get; private set; }

    public int Deaths { get; private set; }

    /// <summary>Highest level of the monitored kind of sound, from 0 to 1.</summary>
    public float Peak { get; private set; }

    public bool Heard => Peak > Audible;

    private bool Begun => (DeathOnly ? Deaths : Casts) > 0;

    /// <summary>Measures the output level. To be called once a frame.</summary>
    public void Listen()
    {
        if (!Begun) return;
        Mixer.LastOutput(samples);
        Peak = Math.Max(Peak, samples.Max(MathF.Abs));
    }

    public void Dispose()
    {
        MapMusic.CombatPlayed -= OnCue;
        Mixer.Volume = volume;
        foreach (var source in muted.Where(source => source.Alive)) source.Mute = false;
    }

    private void OnCue(string key, SoundSource source)
    {
        bool cast = CastCues.Contains(key), death = key == deathCue;
        if (cast) Casts++;
        if (death) Deaths++;
        var monitored = DeathOnly ? death : cast;
        // What the source still plays would be measured, too.
        if (monitored) source.Stop();
        // Where frames take long, the monitored sound hasn't come out yet.
        else if (Begun) SpinWait.SpinUntil(HeardNow, MixingTime);
        source.Mute = !monitored;
        if (!muted.Contains(source)) muted.Add(source);
        if (cast || death) RunRecord.Log($"Map19 native cue {key} monitored {!source.Mute}");
    }

    private bool HeardNow()
    {
        Listen();
        return Heard;
    }
}
