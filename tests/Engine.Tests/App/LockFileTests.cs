/*
 * Checks that LockFile.IsHeld is true only between TryTake and the disposal of its result: a
 * foreign read handle, a released lock and a deleted file don't count.
 */
namespace VQ.Engine.Tests;

public class LockFileTests
{
    [Fact]
    public void Programs_that_only_look_are_not_taken_for_the_holder()
    {
        var file = Path.GetTempFileName();
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read)) // another program's look
            Assert.False(LockFile.IsHeld(file));
        using (LockFile.TryTake(file)) Assert.True(LockFile.IsHeld(file));
        Assert.False(LockFile.IsHeld(file));
        File.Delete(file);
        Assert.False(LockFile.IsHeld(file));
    }
}
