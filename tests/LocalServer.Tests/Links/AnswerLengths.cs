/*
 * Compares the lengths of received messages with a fixed table. The text is parsed once into a
 * dictionary, and Check looks up each kind of message that a client's statistics list.
 */
namespace VQ.LocalServer.Tests;

/// <summary>
/// Whole lengths that answers must have, by category and protocol. Clients ignore an answer of
/// another length without a word, so every test checks what its clients have received.
/// </summary>
public static class AnswerLengths
{
    /// <summary>
    /// Each row is a length, then the answers that have it: "109: 16/0 16/1" sets 109 for protocols
    /// 0 and 1 of category 16.
    /// </summary>
    private const string Table = """
        109: 16/0 16/1
        110: 30/4 30/15
        111: 5/54
        113: 30/10 30/13 37/2 5/4 5/15 5/16 5/22 5/52 5/113 5/133 5/135 5/137 5/143 5/191 5/206 5/210 5/243 12/2 12/5 12/8 12/11 3/69 84/2 84/5 9/2 9/5
        113: 63/38 63/39 63/40 63/41
        114: 37/11 3/65
        115: 55/1 7/49 9/11 12/10
        117: 5/18 5/3 12/7 9/10 9/14 3/67 3/68
        121: 5/32 5/35 5/246 5/247 73/4 73/12 73/19 37/1 7/125 5/14 5/51 84/1
        122: 5/23 5/24 5/25 5/56
        123: 73/18 5/7 12/1
        125: 39/7 39/10 39/13 39/16 39/19
        126: 12/4
        127: 9/8 3/19
        130: 14/52
        133: 5/58
        135: 73/52
        140: 5/149 5/152 5/155
        141: 84/9
        145: 5/235 5/238
        150: 14/2
        167: 5/167
        211: 73/61 5/132
        275: 5/204 5/213
        431: 80/5
        600: 7/69 7/112
        1473: 7/12
        6991: 73/31
        """;

    /// <summary>
    /// An answer listed twice makes ToDictionary throw, even if both lengths are the same.
    /// </summary>
    private static readonly Dictionary<string, int> lengths = Table.Split('\n')
        .Select(line => line.Split(": "))
        .SelectMany(row => row[1].Split(' '), (row, answer) => (answer, int.Parse(row[0])))
        .ToDictionary();

    /// <summary>
    /// The shortest and the longest message of a kind must both match, so one odd length among many
    /// is found. Kinds without an entry are passed over.
    /// </summary>
    public static void Check(NetStats received)
    {
        foreach (var kind in received.Received())
            if (lengths.TryGetValue($"{kind.Category}/{kind.Protocol}", out var length))
                Assert.Equal((kind.Name, length, length), (kind.Name, kind.MinLength, kind.MaxLength));
    }
}
