using System.Text.Json;

namespace VQ.LocalServer;

/// <summary>
/// Stands in for the operator's translation service, so that the client's request and its display can be tried. It knows
/// a few phrases and translates nothing else.
/// </summary>
public static class PhraseBook
{
    public const string Path = "api/chat-translation";

    private static readonly string[] languages = ["th", "en", "zh-Hans", "zh-Hant"];

    private static readonly string[][] phrases =
    [
        ["โอเคผมเข้าใจแล้ว", "OK, I understand", "好的，我明白了", "好的，我明白了"],
        ["สวัสดีครับ", "Hello", "你好", "你好"],
        ["ขอบคุณ", "Thank you", "谢谢", "謝謝"],
    ];

    /// <summary>An unknown text comes back as it is; null for a request that can't be read.</summary>
    public static byte[]? Answer(ReadOnlySpan<byte> request)
    {
        try
        {
            var query = JsonSerializer.Deserialize<Query>(request, JsonSerializerOptions.Web);
            var target = Array.IndexOf(languages, query?.Target);
            if (target < 0) return null;
            var translation = Array.Find(phrases, phrase => phrase.Contains(query!.Text))?[target] ?? query!.Text;
            return JsonSerializer.SerializeToUtf8Bytes(new { translation });
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record Query(string? Text, string? Target);
}
