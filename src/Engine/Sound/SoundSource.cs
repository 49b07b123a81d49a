using System.Collections;

namespace VQ.Engine;

/// <summary>Plays one main sound, and any number of short ones over it. Everything ends with its object.</summary>
public sealed class SoundSource : Component
{
    private const int MostAtOnce = 32; // short sounds; more can't be told apart by ear, and each one costs mixing time

    private readonly List<(Voice Voice, float Volume)> extra = [];
    private Voice? main;
    private float volume = 1;
    private bool mute;
    private int stops;  // calls of Stop: a sound that was still loading at one of them isn't played

    public Sound? Clip { get; set; }

    public bool Loop { get; set; }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            Apply();
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            Apply();
        }
    }

    public bool IsPlaying => main is { Over: false, Ending: false };

    private float Gain => mute ? 0 : volume;

    /// <summary>Plays <see cref="Clip"/> from its start. Without one, nothing happens.</summary>
    public void Play()
    {
        StopMain();
        if (Clip != null && Running) main = Mixer.Play(Clip, Gain, Loop);
    }

    public void Stop()
    {
        stops++;
        StopMain();
        foreach (var (voice, _) in extra) voice.Ending = true;
        extra.Clear();
    }

    /// <summary>Plays a sound beside the others. A missing one is silent.</summary>
    public void PlayOnce(Sound? sound, float relativeVolume = 1)
    {
        if (sound == null || !Running) return;
        extra.RemoveAll(static e => e.Voice.Over);
        if (extra.Count >= MostAtOnce) return;
        extra.Add((Mixer.Play(sound, Gain * relativeVolume, loop: false), relativeVolume));
    }

    /// <summary>Plays a sound beside the others, as soon as it has loaded.</summary>
    /// <param name="latest">Number of seconds after which the sound is dropped if it has not loaded.</param>
    public void PlayOnce(Task<Sound?>? sound, float relativeVolume = 1, double latest = double.PositiveInfinity)
    {
        if (sound is { IsCompleted: true }) PlayOnce(sound.Result, relativeVolume);
        else if (sound != null) Start(PlayWhenLoaded(sound, relativeVolume, Clock.Real + latest));
    }

    protected override void OnDisabled() => Stop();

    private IEnumerator PlayWhenLoaded(Task<Sound?> sound, float relativeVolume, double until)
    {
        var stopsBefore = stops;
        while (!sound.IsCompleted) yield return null;
        if (stops == stopsBefore && Clock.Real <= until) PlayOnce(sound.Result, relativeVolume);
    }

    private void StopMain()
    {
        if (main != null) main.Ending = true;
        main = null;
    }

    private void Apply()
    {
        if (main != null) main.Volume = Gain;
        foreach (var (voice, relative) in extra) voice.Volume = Gain * relative;
    }
}
