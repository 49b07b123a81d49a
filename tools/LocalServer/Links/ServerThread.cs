namespace VQ.LocalServer;

/// <summary>
/// Runs everything that touches accounts, links or the world, one piece at a time. What is awaited
/// there goes on there, so none of it needs a lock.
/// </summary>
public sealed class ServerThread
{
    private readonly TaskFactory factory = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    public Task Run(Func<Task> work) => factory.StartNew(work).Unwrap();

    public Task<T> Ask<T>(Func<T> work) => factory.StartNew(work);

    public Task Run(Action work) => factory.StartNew(work);
}
