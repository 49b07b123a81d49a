/*
 * Records the screen to a video file, one recording at a time, held in take. Toggle makes the
 * component on demand and calls Begin, which opens a Recording and starts the Record routine; that
 * takes a picture at the end of a frame when one is due. A second Toggle, a full file, an error or
 * the component's destruction leads to Stop, which closes the file and tells the player the
 * result.
 */
using System.Collections;
using System.Globalization;
using VQ.Game.Hud;

namespace VQ.Game.Capture;

/// <summary>Records what the player sees to a file in their videos folder, until they stop it or the program ends.</summary>
public sealed class GameVideo : Component
{
    private static GameVideo? current;

    private Recording? take;
    private Routine? routine;

    public static bool Recording => current is { Alive: true, take: not null };

    public static int Frames => current?.take?.Frames ?? 0;

    /// <summary>The file of the recording that was started last.</summary>
    public static string LastPath { get; private set; } = "";

    public static void Toggle()
    {
        if (current is not { Alive: true }) current = new Node("Game video recorder").Add<GameVideo>();
        if (Recording) current.Stop(null);
        else if (Failure(current.Begin) is { } error) Report(error);
    }

    protected override void OnDestroyed() => Stop(null);

    private static void Tell(string text) => HudUxel.Live?.AddSystemMessage(text);

    /// <summary>Runs a step and returns its error, or null. A fault in the recording must not stop the game.</summary>
    private static string? Failure(Action step)
    {
        try
        {
            step();
            return null;
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }

    private static void Report(string error)
    {
        Log.Warn("Video capture: " + error);
        Tell("บันทึกวิดีโอไม่ได้ " + error);
    }

    private void Begin()
    {
        var folder = Directory.CreateDirectory(Path.Combine(AppFolders.Videos ?? AppFolders.Persistent, "Vorquel Dorez"));
        // The file must not exist yet, hence the milliseconds in its name. The invariant culture
        // keeps the year Gregorian; a Thai one would write it 543 higher.
        LastPath = Path.Combine(folder.FullName, string.Create(CultureInfo.InvariantCulture,
            $"Vorquel-{DateTime.Now:yyyyMMdd-HHmmss-fff}.avi"));
        take = new(LastPath);
        routine = Start(Record(take));
        Tell("เริ่มบันทึกวิดีโอแล้ว กดวิดีโออีกครั้งเพื่อบันทึกไฟล์");
    }

    private IEnumerator Record(Recording running)
    {
        string? error = null;
        while (error == null && !running.Full)
        {
            var due = running.WantsFrame;
            yield return due ? Wait.EndOfFrame : null;
            if (due) error = Failure(running.Capture);
        }
        // Cleared first, so that Stop doesn't stop the routine it is called from.
        routine = null;
        Stop(error);
    }

    private void Stop(string? error)
    {
        // Without a take there is nothing to close, so a call from OnDestroyed after a normal stop
        // does nothing.
        if (take is not { } ended) return;
        routine?.Stop();
        take = null;
        routine = null;
        // A recording stopped before its first picture gets one now, unless an error has already
        // ended it. Dispose runs in either case, and the earlier error is the one reported.
        if (ended.Frames == 0) error ??= Failure(ended.Capture);
        var closing = Failure(ended.Dispose);
        if ((error ?? closing) is { } failure) Report(failure);
        else Tell("บันทึกวิดีโอแล้ว " + LastPath);
    }
}
