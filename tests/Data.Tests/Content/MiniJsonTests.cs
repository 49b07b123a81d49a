/*
 * Pins down how the lenient JSON reader treats loose, broken and oddly typed input. Accepted texts
 * are parsed and printed back by Show for comparison, while broken ones must throw
 * FormatException, mostly with an exact message. The typed getters are then checked on values of
 * the wrong kind, where they must return a default and not throw.
 */
namespace VQ.Data.Tests;

public class MiniJsonTests
{
    /// <summary>
    /// A repeated key keeps its first place but takes its last value, so b prints first with 2. A
    /// byte order mark, a leading plus, bare decimal points and leading zeros are accepted, and an
    /// unknown escape such as \q yields the letter itself.
    /// </summary>
    [Theory]
    [InlineData("""{"b":1,"a":[true,null,-2.5e1,"x"],"b":2}""", "{b=2,a=[True,,-25,x]}")]
    [InlineData("\uFEFF [ ] ", "[]")]
    [InlineData("[+1,.5,1.,01]", "[1,0.5,1,1]")]
    [InlineData("""["\q\u0e01\n\"\\/", "ก ข"]""", "[qก\n\"\\/,ก ข]")]
    public void Lenient_texts_are_read(string json, string expected) => Assert.Equal(expected, Show(MiniJson.Parse(json)));

    /// <summary>
    /// Positions count from zero in the text: in "1 2" the stray 2 stands at index 2. A null
    /// message means that only the exception type is checked.
    /// </summary>
    [Theory]
    [InlineData("", "JSON: unexpected end")]
    [InlineData("[1", "JSON: unexpected end")]
    [InlineData("1 2", "JSON: trailing data at 2")]
    [InlineData("[1,]", "JSON: unexpected ']' at 3")]
    [InlineData("""{"a":1,}""", "JSON: key expected at 7")]
    [InlineData("""{"a" 1}""", "JSON: ':' expected at 5")]
    [InlineData("""{"a":1 "b"}""", "JSON: ',' or '}' expected at 7")]
    [InlineData("[1 2]", "JSON: ',' or ']' expected at 3")]
    [InlineData("tru", "JSON: unexpected 't' at 0")]
    [InlineData("\"ab", "JSON: unterminated string")]
    [InlineData("\"a\\n", "JSON: unterminated string")]
    [InlineData("\"a\\", "JSON: unterminated escape")]
    [InlineData("\"\\u12", "JSON: bad \\u escape")]
    [InlineData("\"\\u12g4\"", null)]
    [InlineData("1-2", null)]
    public void Faults_name_their_position(string json, string? message)
    {
        var e = Assert.Throws<FormatException>(() => MiniJson.Parse(json));
        if (message != null) Assert.Equal(message, e.Message);
    }

    /// <summary>
    /// A stack overflow cannot be caught in .NET and would end the whole test run, so the parser
    /// has to stop at a depth of its own.
    /// </summary>
    [Fact]
    public void Endless_nesting_is_an_error_and_not_the_end_of_the_process() =>
        Assert.StartsWith("JSON: nested too deeply at ",
            Assert.Throws<FormatException>(() => MiniJson.Parse(new string('[', 1_000_000))).Message);

    [Fact]
    public void Values_of_another_kind_read_as_the_default()
    {
        var o = MiniJson.Parse("""{"n":-2.9,"s":"5","l":[1,"x"]}""");
        // The fraction is cut towards zero, so -2.9 gives -2 and not -3.
        Assert.Equal(-2, MiniJson.Int(MiniJson.Get(o, "n"), 7));
        Assert.Equal(7, MiniJson.Int(MiniJson.Get(o, "s"), 7));
        Assert.Equal("7", MiniJson.Str(MiniJson.Get(o, "n"), "7"));
        Assert.Null(MiniJson.Get(MiniJson.Get(o, "n"), "deeper"));
        // Floats returns the requested three values: 1 is read, "x" is of the wrong kind and the
        // third is absent, so both of those become 7. Ints takes its length from the list and puts
        // 0 for "x".
        Assert.Equal([1, 7, 7], MiniJson.Floats(MiniJson.Get(o, "l"), 3, 7));
        Assert.Equal([1, 0], MiniJson.Ints(MiniJson.Get(o, "l")));
        Assert.Empty(MiniJson.Ints(null));
    }

    /// <summary>
    /// Prints nested values recursively in stored order, so the order of keys is compared too. A
    /// null prints as nothing, which is why [true,null] shows as "True,".
    /// </summary>
    private static string Show(object? value) => value switch
    {
        OrderedDictionary<string, object?> map => $"{{{string.Join(',', map.Select(m => $"{m.Key}={Show(m.Value)}"))}}}",
        List<object?> list => $"[{string.Join(',', list.Select(Show))}]",
        _ => $"{value}",
    };
}
