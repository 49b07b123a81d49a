global using VQ.Net;
global using Xunit;

// The client's clock, transports and deployment values belong to the process: its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
