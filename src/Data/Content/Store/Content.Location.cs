/*
 * Settles where content comes from and which texture variant is used. Check calls PickVariant
 * first, then passes a location, possibly one that LocationIn read from the packaged list, to
 * SetLocation. That sets Mode and either BaseUrl or BaseDir, on which the manifest search and the
 * downloads depend.
 */
using System.Text;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Where the content is, and which textures this device can draw.
public static partial class Content
{
    private const string ServerList = "net.json";

    // Set by the test entry points; they outlive a reset.
    private static (string? Location, string? Variant, string? Cache) forced;

    /// <summary>
    /// An unknown name counts as not asked. The choice "dxt" takes both DXT formats, and "png" is
    /// left when the device supports neither family.
    /// </summary>
    internal static string PickVariant()
    {
        var asked = forced.Variant ?? StartOptions.Value("-vqvariant");
        if (asked is "dxt" or "astc" or "png") return asked;
        if (Gpu.Supports(TextureFormat.Dxt1) && Gpu.Supports(TextureFormat.Dxt5)) return "dxt";
        return Gpu.Supports(TextureFormat.Astc6x6) ? "astc" : "png";
    }

    /// <summary>A server's address, or a folder; relative ones start beside the application.</summary>
    internal static void SetLocation(string? location)
    {
        // Clearing first means that an empty location leaves Mode at None, with no address or
        // folder from an earlier call.
        Mode = ContentMode.None;
        BaseUrl = null;
        BaseDir = null;
        if (string.IsNullOrEmpty(location)) return;
        var isAddress = location.StartsWith("http://", StringComparison.OrdinalIgnoreCase)
            || location.StartsWith("https://", StringComparison.OrdinalIgnoreCase);
        if (isAddress || InBrowser)
        {
            if (!isAddress) location = BesidePage(location);
            Mode = ContentMode.Http;
            // File names are appended directly, so the slash at the end is required.
            BaseUrl = location.EndsWith('/') ? location : location + "/";
            return;
        }
        Mode = ContentMode.Directory;
        BaseDir = Path.GetFullPath(location, AppFolders.ContentParent);
    }

    /// <summary>
    /// Standard relative resolution: "data" replaces the last segment of the page's path, so
    /// /game/index.html leads to /game/data.
    /// </summary>
    private static string BesidePage(string location) => new Uri(new Uri(StartOptions.PageAddress), location).AbsoluteUri;

    /// <summary>The location that the packaged server list names.</summary>
    private static string LocationIn(byte[]? serverList)
    {
        if (serverList == null) return "";
        try
        {
            var root = MiniJson.Parse(Encoding.UTF8.GetString(serverList));
            // The web entry counts only in a browser; if it is missing or empty there, "content"
            // is used.
            var forWeb = InBrowser ? MiniJson.Str(MiniJson.Get(root, "contentWeb"), "") : "";
            return forWeb.Length > 0 ? forWeb : MiniJson.Str(MiniJson.Get(root, "content"), "");
        }
        catch (FormatException e)
        {
            Warn($"{ServerList}: {e.Message}");
            return "";
        }
    }
}
