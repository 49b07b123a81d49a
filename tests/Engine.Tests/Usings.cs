global using Xunit;

// One process holds one window, one settings store and one clock: its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
