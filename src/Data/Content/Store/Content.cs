using System.Collections;
using VQ.Engine;

namespace VQ.Data;

/// <summary>How far the start-up check has come. The last three stay until <see cref="Content.Reset"/>.</summary>
public enum ContentState { NotStarted, Checking, Updating, Ready, AppUpdateRequired, Failed }

/// <summary>Where the content comes from: nowhere, a folder on this machine, or a server.</summary>
public enum ContentMode { None, Directory, Http }

/// <summary>
/// The content store: finds out where the game's files are, brings them up to date, and hands them out by their
/// relative path. Long work is a routine; its result comes through a callback, once, on the main loop, and a failure
/// is a null result. Main thread only; worker tasks touch nothing but what they are given.
/// </summary>
public static partial class Content
{
    private static ContentCache? cache; // none without a server to download from

    /// <summary>Start-up check.</summary>
    public static ContentState State { get; private set; }

    public static ContentMode Mode { get; private set; }

    /// <summary>Texture variant that this device can draw: "dxt", "astc" or "png".</summary>
    public static string? Variant { get; private set; }

    /// <summary>Address of the content server, ending in "/".</summary>
    public static string? BaseUrl { get; private set; }

    public static string? BaseDir { get; private set; }

    /// <summary>Folder of the downloaded files; null when there is none.</summary>
    public static string? CacheDir => cache?.Folder;

    public static ContentManifest? Manifest { get; private set; }

    /// <summary>What ships with the application.</summary>
    public static ContentManifest? Embedded { get; private set; }

    /// <summary>The manifest in use did not come from where the content is.</summary>
    public static bool Offline { get; private set; }

    /// <summary>"saved" or "embedded": the manifest in use while offline.</summary>
    public static string? OfflineSource { get; private set; }

    /// <summary>The server has a newer manifest, but not yet all index files that it names: the saved one holds until then.</summary>
    public static bool UpdateIncomplete { get; private set; }

    public static string? LastError { get; private set; }

    /// <summary>Why no enciphered file can be read; null while they can.</summary>
    public static string? KeyFault { get; private set; }

    public static ContentStats Stats { get; } = new();

    /// <summary>Progress of the start-up patch.</summary>
    public static long PatchBytesDone { get; private set; }

    public static long PatchBytesTotal { get; private set; }

    /// <inheritdoc cref="MapPacks.BytesDone"/>
    public static long MountBytesDone => MapPacks.BytesDone;

    public static long MountBytesTotal => MapPacks.BytesTotal;

    public static long CacheCapBytes { get; internal set; } = 4L << 30;

    /// <summary>A download that gets no byte for this long is stopped and tried again.</summary>
    public static float StallSeconds { get; internal set; } = 20;

    /// <summary>Test hook: bytes for files that the manifest lacks.</summary>
    public static Func<string, byte[]?>? TestOverlay { get; set; }

    public static string Version => Manifest?.Version ?? "";

    public static string AppUrl => Manifest?.AppUrl ?? "";

    public static string AppMinVersion => Manifest?.AppMinVersion ?? "";

    public static string AppNotes => Manifest?.AppNotes ?? "";

    /// <summary>Texture variant of the characters' textures.</summary>
    public static string CharsVariant { get; private set; } = "png";

    public static int MountedPacks => MapPacks.Count;

    /// <inheritdoc cref="MapPacks.Mount"/>
    public static IEnumerator MountMap(int map, Action<long, long>? progress, Action<string> failed) =>
        MapPacks.Mount(map, progress, failed);

    /// <inheritdoc cref="MapPacks.Release"/>
    public static void ReleaseMap(int map) => MapPacks.Release(map);

    /// <summary>Back to before the start-up check, so that it can run again. The counters stay.</summary>
    public static void Reset()
    {
        State = ContentState.NotStarted;
        Mode = ContentMode.None;
        Offline = false;
        Manifest = null;
        Embedded = null;
        OfflineSource = null;
        UpdateIncomplete = false;
        KeyFault = null;
        keyVerified = false;
        damagedBuiltIn.Clear();
        ForgetUpdate();
        LastError = null;
        BaseUrl = null;
        BaseDir = null;
        cache = null;
        PatchBytesDone = 0;
        PatchBytesTotal = 0;
        MapPacks.Clear();
    }

    /// <summary>One line for the log and the test harness.</summary>
    public static string Summary() =>
        $"state {State}, mode {Mode}, variant {Variant}, manifest {Version}{(Offline ? $" (offline: {OfflineSource})" : "")}, {Stats}";

    /// <summary>Records that a content file was not to be had.</summary>
    internal static void Fail(string path, string why)
    {
        LastError = $"{path}: {why}";
        Stats.NoteFailure(path);
        Warn(LastError);
    }

    private static void Info(string text) => Log.Info($"[VQ] content: {text}");

    internal static void Warn(string text) => Log.Warn($"[VQ] content: {text}");
}
