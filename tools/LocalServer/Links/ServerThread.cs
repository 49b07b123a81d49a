namespace VQ.LocalServer;

/// <summary>
/// Runs all code that touches accounts, connections or the world, one task at a time. Continuations after an await run here too, so
/// this code needs no locks.
/// </summary>
public sealed class ServerThread
{
    private readonly TaskFactory factory = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    public Task Run(Func<Task> work) => factory.StartNew(work).Unwrap();

    public Task<T> Invoke<T>(Func<T> work) => factory.StartNew(work);

    public Task Run(Action work) => factory.StartNew(work);
}
