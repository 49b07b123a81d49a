/*
 * Passes when an OpenGL context opens and closes without error.
 */
namespace VQ.Engine.Tests;

public sealed class DriverTests
{
    [GpuFact(ShowsReason = true)]
    public void This_machine_draws() => new HiddenWindow().Dispose();
}
