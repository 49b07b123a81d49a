/*
 * Checks that the deployment settings load from the packaged file, and that a damaged or missing
 * file raises an error which tells the reader what to mend and where.
 */
using Xunit;

namespace VQ.Net.Tests;

public class DeploymentTests
{
    private const string Good = """{"maskKey":"000102030405060708090A0B","clientVersion":"AB12CD","cipher":{"levelAddend":1,"idModulus":2,"mapDivisor":3,"userMask":4,"keyMask":255},"protectionNumber":"","contentKey":""}""";

    [Fact]
    public void The_file_beside_the_program_is_complete()
    {
        // Reads the copy below the test's own output folder, so the build has to place it there.
        // The keys are counted in bytes, half their number of hexadecimal digits.
        var shipped = Deployment.Load(Path.Combine(AppContext.BaseDirectory, "packaged", "data", "deployment.json"));
        Assert.Equal(12, shipped.MaskKey.Length);
        Assert.Equal(32, shipped.ContentKey.Length);
    }

    /// <summary>
    /// Each row swaps one piece of the valid text. The piece must occur there word for word, or
    /// nothing is damaged and no error comes.
    /// </summary>
    [Theory]
    [InlineData("\"maskKey\":\"00", "\"maskKey\":\"0", "\"maskKey\" must be 24 hexadecimal digits")]
    [InlineData("AB12CD", "AB12C", "\"clientVersion\" must be a text of 6 characters")]
    [InlineData("\"userMask\":4", "\"userMask\":0", "\"cipher.userMask\" must be a number from 1 to 255")]
    [InlineData("\"cipher\":{", "\"other\":{", "\"cipher\" must be an object")]
    [InlineData("\"contentKey\":\"\"", "\"contentKey\":\"5e\"", "\"contentKey\" must be 64 hexadecimal digits")]
    [InlineData("{\"maskKey", "{{", "is not valid JSON")]
    public void A_damaged_file_is_named_with_its_field(string was, string becomes, string error)
    {
        // Parsing the undamaged text first shows that the swap alone causes the error.
        Assert.Equal(255, Deployment.Parse(Good, "f").Cipher.KeyMask);
        var e = Assert.Throws<InvalidDataException>(() => Deployment.Parse(Good.Replace(was, becomes), "here.json"));
        Assert.Contains("here.json", e.Message);
        Assert.Contains(error, e.Message);
    }

    [Fact]
    public void A_missing_file_tells_where_to_put_it()
    {
        var e = Assert.Throws<InvalidDataException>(() => Deployment.Load("/nowhere/deployment.json"));
        Assert.Contains("/nowhere/deployment.json", e.Message);
        Assert.Contains(Deployment.Variable, e.Message);
    }
}
