using System.Collections;
using System.Globalization;

namespace VQ.Game.Systems;

/// <summary>Pictures of the whole screen, in a folder among the player's own pictures.</summary>
internal static class Screenshots
{
    private const string Folder = "Vorquel Dorez/ScreenShot";
    private const int Quality = 95;
    private const int Failed = 200, Saved = 201; // messages
    private static readonly Lock naming = new(); // two pictures of one second must not find the same free name

    public static IEnumerator TakeSnapShot(GameSystems hub)
    {
        yield return Wait.EndOfFrame;
        var (picture, time) = (ScreenShot.Take(), DateTime.Now);
        var saving = Task.Run(() => Save(picture, time));
        try
        {
            while (!saving.IsCompleted) yield return null;
        }
        finally
        {
            saving.Wait(); // the game may end meanwhile
        }
        hub.SystemLine(saving.Result is { } file ? ItemDb.Msg(Saved, file) : ItemDb.Msg(Failed));
    }

    /// <summary>Encodes and writes a picture, on a worker.</summary>
    /// <returns>Where it is, as the player is told; null when it could not be saved.</returns>
    private static string? Save(Picture picture, DateTime time)
    {
        try
        {
            var place = AppFolders.Pictures ?? AppFolders.Persistent;
            var folder = Directory.CreateDirectory(Path.Combine(place, Folder));
            var jpeg = picture.EncodeJpeg(Quality);
            lock (naming)
            {
                var file = FreeName(folder.FullName, time);
                File.WriteAllBytes(file, jpeg);
                return $"{Path.GetFileName(place)}/{Folder}/{Path.GetFileName(file)}";
            }
        }
        catch (Exception e)
        {
            Log.Warn($"[VQ] screenshot: {e.Message}");
            return null;
        }
    }

    private static string FreeName(string folder, DateTime time) => Enumerable.Range(1, int.MaxValue)
        .Select(number => string.Create(CultureInfo.InvariantCulture, $"Mirefable_01_{time:yyMMdd_HHmmss}_{number:000}.jpg"))
        .Select(name => Path.Combine(folder, name))
        .First(file => !File.Exists(file));
}
