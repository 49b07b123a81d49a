/*
 * Posts a chat line to the translation service and hands a usable answer to a callback, at most
 * once. Each request is a coroutine that first waits for one of a few active slots, then posts,
 * and may try a second time. Two static counters, shared by all requests, limit how many wait and
 * how many are active. A change of the game's language ends a request at its next check.
 */
using System.Collections;
using System.Text.Json;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Has other players' lines translated by the game's web host. Every failure is silent: the line stays as it is.</summary>
public static class ChatTranslation
{
    private const string ServicePath = "/api/chat-translation";
    private const int MostWaiting = 32, MostActive = 6, LongestTranslation = 320;
    private const double TimeoutSeconds = 20, RetrySeconds = 1;

    private static int waiting;
    private static int active;

    /// <summary>Ends without a result when the player chooses another language meanwhile.</summary>
    public static IEnumerator Request(string text, string language, Action<string> show) =>
        Request(Address(Content.BaseUrl), text, language, show);

    internal static IEnumerator Request(string? address, string text, string language, Action<string> show)
    {
        // Beyond 32 waiting requests, new ones are dropped rather than queued.
        if (address == null || language is not ("th" or "en" or "zh-Hans" or "zh-Hant") || waiting >= MostWaiting) yield break;

        waiting++;
        try
        {
            while (active >= MostActive && GameLanguage.Current == language) yield return null;
        }
        finally
        {
            waiting--;
        }

        // No yield lies between the end of the wait and this step, so no other coroutine can take
        // the slot in between. If a language change ended the wait, the loop below posts nothing
        // and the slot is free again at once.
        active++;
        try
        {
            var query = JsonSerializer.SerializeToUtf8Bytes(new { text, target = language });
            for (var attempt = 0; GameLanguage.Current == language; attempt++)
            {
                using var request = HttpRequest.PostDirect(address, query, "application/json", TimeoutSeconds);
                while (!request.IsDone) yield return null;
                // Only the first attempt is repeated, and the slot stays taken during the pause.
                if (attempt == 0 && request.Status is 0 or 429 or 503)
                {
                    yield return Wait.Seconds(RetrySeconds);
                    continue;
                }
                // The language may have changed while the request ran, and a translation equal to
                // the line itself would only repeat it.
                if (GameLanguage.Current == language && Translation(request) is { } translation && translation != text.Trim())
                    show(translation);
                yield break;
            }
        }
        finally
        {
            active--;
        }
    }

    /// <summary>The service on the content's host; null unless that is this machine, or the game's web host over https.</summary>
    internal static string? Address(string? contentUrl)
    {
        // File addresses are refused first because .NET counts one without a host as loopback.
        if (!Uri.TryCreate(contentUrl, UriKind.Absolute, out var content) || content.IsFile) return null;
        var trusted = content.IsLoopback
            || (content.Scheme == Uri.UriSchemeHttps
                && content.Host.Equals(Deployment.Current.WebHost, StringComparison.OrdinalIgnoreCase));
        // The service path starts with a slash, so it replaces the content's path instead of
        // extending it; host and port stay.
        return trusted ? new Uri(content, ServicePath).AbsoluteUri : null;
    }

    private static string? Translation(HttpRequest request)
    {
        if (!request.Succeeded) return null;
        try
        {
            var text = JsonSerializer.Deserialize<Reply>(request.Body,
                JsonSerializerOptions.Web)?.Translation?.ReplaceLineEndings(" ").Trim();
            // An empty text or one of more than 320 characters is dropped, not cut.
            return text is { Length: > 0 and <= LongestTranslation } ? text : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record Reply(string? Translation);
}
