global using VQ.LocalServer;
global using Xunit;

// One process holds one set of tables, one content store and one log: its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
