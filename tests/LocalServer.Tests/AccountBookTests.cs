namespace VQ.LocalServer.Tests;

public class AccountBookTests
{
    [Fact]
    public void A_damaged_file_is_named_and_left_alone()
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, """{ "accounts": [ { "name": "half""");
        var error = Assert.Throws<InvalidDataException>(() => AccountBook.Open(file));
        Assert.Contains(file, error.Message);
        Assert.Contains("half", File.ReadAllText(file));
        File.Delete(file);
    }
}
