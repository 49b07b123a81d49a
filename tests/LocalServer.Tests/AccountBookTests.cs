/*
 * Opens an account file that is cut short or has null for its characters, and expects an
 * InvalidDataException that names the file, whose text must still be there.
 */
namespace VQ.LocalServer.Tests;

public class AccountBookTests
{
    [Theory]
    [InlineData("""{ "accounts": [ { "name": "half""")]
    [InlineData("""{ "accounts": [ { "name": "half", "characters": null } ] }""")]
    public void A_damaged_file_is_named_and_left_alone(string damaged)
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, damaged);
        var error = Assert.Throws<InvalidDataException>(() => AccountBook.Open(file));
        Assert.Contains(file, error.Message);
        Assert.Contains("half", File.ReadAllText(file));
        File.Delete(file);
    }
}
