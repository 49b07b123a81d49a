/*
 * Checks that each translation uses the agreed words for the Thai terms and avoids the rejected
 * ones, reading both tables from tab-separated resources.
 */
using System.Text.RegularExpressions;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class GlossaryTests
{
    private static readonly string[][] terms = Lines("glossary"), names = Lines("names");

    [Theory]
    [InlineData("en", 1)]
    [InlineData("ms", 2)]
    [InlineData("zh-Hans", 3)]
    [InlineData("zh-Hant", 4)]
    public void Translations_use_the_terms_of_the_glossary(string language, int column)
    {
        var words = GameLanguage.Words(language);
        string[] texts = [.. words.Values, .. names.Select(name => name[column])];
        Assert.NotEmpty(terms);
        foreach (var term in terms)
        {
            // A cell such as "a, b not c, d" allows a or b and forbids c and d.
            var parts = term[column].Split(" not ");
            var forms = parts[0].Split(", ");
            // One allowed form is enough, and terms that aren't themselves a text of the game are
            // passed over.
            foreach (var thai in term[0].Split(", "))
                if (words.TryGetValue(thai, out var word)) Assert.Contains(forms, form => word.Contains(form, StringComparison.OrdinalIgnoreCase));
            // The lookarounds demand a whole word, so a rejected word may still occur inside a
            // longer one.
            foreach (var other in parts[1..].SelectMany(others => others.Split(", ")))
                Assert.DoesNotContain(texts, text => Regex.IsMatch(text, $"(?<![a-z]){other}(?![a-z])", RegexOptions.IgnoreCase));
        }
    }

    /// <summary>
    /// Lines without a tab, such as blank ones, are not entries.
    /// </summary>
    private static string[][] Lines(string file) =>
        [.. from line in Resources.Text($"Languages/{file}")!.Split('\n') where line.Contains('\t') select line.TrimEnd('\r').Split('\t')];
}
