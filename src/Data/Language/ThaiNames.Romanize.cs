using System.Text;

namespace VQ.Data;

// Thai script to Latin letters, syllable by syllable: as it sounds, without tones or long and short vowels.
public static partial class ThaiNames
{
    // For the letters from ก to ฮ: their sound before a vowel, and the one that closes a syllable ("-": none).
    private static readonly string[] initials =
        "k kh kh kh kh kh ng j ch ch s ch y d t th th th n d t th th th n b p ph f ph f ph m y r - l - w s s s h l - h".Split(' ');

    private static readonly string[] finals =
        "k k t k t k ng t t t t t n t t t t t n t t t t t n p p t t p p p m i n - n - o t t t t n t t".Split(' ');

    /// <summary>One run of Thai letters in Latin letters, in lower case.</summary>
    public static string Romanize(ReadOnlySpan<char> word)
    {
        Span<char> letters = word.Length <= 256 ? stackalloc char[word.Length] : new char[word.Length];
        var w = new Word(letters[..Clean(word, letters)]);
        var latin = new StringBuilder();
        for (var i = 0; i < w.Length;) i = Syllable(w, i, latin);
        return latin.ToString();
    }

    internal static bool IsThai(char c) => c is >= 'ก' and <= '๎';

    private static bool Consonant(char c) => c is >= 'ก' and <= 'ฮ' and not ('ฤ' or 'ฦ');

    private static bool Lead(char c) => c is >= 'เ' and <= 'ไ';

    private static bool VowelSign(char c) => c is >= 'ะ' and <= 'ู';

    private static bool Sonorant(char c) => c is 'ง' or 'ญ' or 'น' or 'ม' or 'ย' or 'ร' or 'ล' or 'ว';

    private static string Initial(char c) => c == 'อ' ? "" : initials[c - 'ก'];

    private static string Final(char c) => finals[c - 'ก'];

    private static string LeadAlone(char c) => c switch { 'เ' => "e", 'แ' => "ae", 'โ' => "o", _ => "ai" };

    private static string ClusterLetter(char c) => c switch { 'ร' => "r", 'ล' => "l", 'ว' => "w", _ => "" };

    // Drops tones and signs without a sound; the mark of a silent letter takes that letter along.
    private static int Clean(ReadOnlySpan<char> word, Span<char> letters)
    {
        var kept = 0;
        foreach (var c in word)
        {
            if (c == '์') kept = Math.Max(0, kept - 1);
            else if (c is not (>= '่' and <= '๋' or 'ฺ' or 'ๆ' or '็' or 'ํ')) letters[kept++] = c;
        }
        return kept;
    }

    /// <summary>Writes the syllable that begins at i and tells where the next one does.</summary>
    private static int Syllable(Word w, int i, StringBuilder latin)
    {
        if (w[i] is 'ฤ' or 'ฦ')
        {
            latin.Append(w[i] == 'ฤ' ? "rue" : "lue");
            return i + 1;
        }
        var lead = Lead(w[i]) ? w[i++] : '\0';
        if (!Consonant(w[i]))
        {
            if (lead != 0) latin.Append(LeadAlone(lead));
            return i + 1;
        }

        var vowelAt = Onset(w, i, lead != 0, latin);
        var (vowel, next, open) = lead == 0 ? Vowel(w, vowelAt) : VowelAfter(lead, w, vowelAt);
        latin.Append(vowel);
        if (open || !Consonant(w[next]) || w.StartsSyllable(next)) return next;
        var final = Final(w[next]);
        if (!vowel.EndsWith(final, StringComparison.Ordinal)) latin.Append(final); // "chai", not "chaii"
        return next + 1;
    }

    /// <summary>Writes the sound before the vowel and tells where the vowel stands.</summary>
    private static int Onset(Word w, int i, bool lead, StringBuilder latin)
    {
        char c = w[i], second = w[i + 1], third = w[i + 2];
        var silent = c == 'ห' || c == 'อ' && second == 'ย';
        if (silent && Sonorant(second) && (lead || VowelSign(third) || Consonant(third)))
        {
            latin.Append(Initial(second));
            return i + 2;
        }
        latin.Append(Initial(c));
        var cluster = ClusterLetter(second);
        if (c is 'ห' or 'อ' || cluster.Length == 0) return i + 1;
        if (!VowelSign(third) && !(lead && third != 0 && !Lead(third))) return i + 1;
        latin.Append(cluster);
        return i + 2;
    }

    // A vowel, where the syllable goes on, and whether it is open: then no consonant closes it.
    private static (string Vowel, int Next, bool Open) Vowel(Word w, int i)
    {
        var next = w[i + 1];
        switch (w[i])
        {
            case 'ร' when next == 'ร': return (Consonant(w[i + 2]) && !w.StartsSyllable(i + 2) ? "a" : "an", i + 2, false);
            case 'ว' when Consonant(next) && !w.StartsSyllable(i + 1): return ("ua", i + 1, false);
            case 'อ': return ("o", i + 1, false);
            case 'ะ': return ("a", i + 1, true);
            case 'ั' when next == 'ว': return ("ua", i + 2, false);
            case 'ั' or 'า': return ("a", i + 1, false);
            case 'ำ': return ("am", i + 1, true);
            case 'ิ' or 'ี': return ("i", i + 1, false);
            case 'ึ': return ("ue", i + 1, false);
            case 'ื': return ("ue", next == 'อ' ? i + 2 : i + 1, false);
            case 'ุ' or 'ู': return ("u", i + 1, false);
            // No vowel is written: "o" before a closing consonant, else "a".
            default: return Consonant(w[i]) && !w.StartsSyllable(i) ? ("o", i, false) : ("a", i, true);
        }
    }

    private static (string Vowel, int Next, bool Open) VowelAfter(char lead, Word w, int i)
    {
        char sign = w[i], next = w[i + 1];
        if (lead is 'ใ' or 'ไ') return ("ai", i, true);
        if (lead == 'เ')
        {
            if (sign == 'า') return ("ao", next == 'ะ' ? i + 2 : i + 1, true);
            if (sign == 'ี' && next == 'ย') return ("ia", i + 2, false);
            if (sign == 'ื' && next == 'อ') return ("uea", i + 2, false);
            if (sign is 'อ' or 'ิ') return ("oe", i + 1, false);
        }
        return sign == 'ะ' ? (LeadAlone(lead), i + 1, true) : (LeadAlone(lead), i, false);
    }

    /// <summary>A cleaned word; outside it every letter is '\0'.</summary>
    private readonly ref struct Word(ReadOnlySpan<char> letters)
    {
        private readonly ReadOnlySpan<char> letters = letters;

        public int Length => letters.Length;

        public char this[int i] => (uint)i < (uint)letters.Length ? letters[i] : '\0';

        /// <summary>Whether the consonant at i begins a syllable instead of closing the one before it.</summary>
        public bool StartsSyllable(int i)
        {
            char c = this[i], next = this[i + 1];
            return Consonant(c) && (VowelSign(next) || next == 'อ'
                || ClusterLetter(next).Length > 0 && VowelSign(this[i + 2])
                || c == 'ห' && Sonorant(next));
        }
    }
}
