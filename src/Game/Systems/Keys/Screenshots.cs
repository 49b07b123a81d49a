using System.Collections;
using System.Globalization;

namespace VQ.Game.Systems;

/// <summary>Pictures of the whole screen, in a folder among the player's own pictures.</summary>
internal static class Screenshots
{
    private const string Folder = "Vorquel Dorez/ScreenShot";
    private const int Quality = 95;
    private const int Failed = 200, Saved = 201; // messages

    public static IEnumerator TakeSnapShot(GameSystems hub)
    {
        yield return Wait.EndOfFrame;
        try
        {
            var place = AppFolders.Pictures ?? AppFolders.Persistent;
            var folder = Directory.CreateDirectory(Path.Combine(place, Folder));
            var file = FreeName(folder.FullName, DateTime.Now);
            File.WriteAllBytes(file, ScreenShot.Take().EncodeJpeg(Quality));
            hub.SystemLine(ItemDb.Msg(Saved, $"{Path.GetFileName(place)}/{Folder}/{Path.GetFileName(file)}"));
        }
        catch (Exception e)
        {
            Log.Warn($"[VQ] screenshot: {e.Message}");
            hub.SystemLine(ItemDb.Msg(Failed));
        }
    }

    private static string FreeName(string folder, DateTime time) => Enumerable.Range(1, int.MaxValue)
        .Select(number => string.Create(CultureInfo.InvariantCulture, $"Mirefable_01_{time:yyMMdd_HHmmss}_{number:000}.jpg"))
        .Select(name => Path.Combine(folder, name))
        .First(file => !File.Exists(file));
}
