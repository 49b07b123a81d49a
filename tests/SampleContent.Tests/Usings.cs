global using Xunit;

// One process holds one set of tables and one log: its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
