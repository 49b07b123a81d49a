global using System.Numerics;
global using VQ.Data;
global using VQ.Engine;
global using VQ.Game;
global using Xunit;

// One process holds one set of tables and one log: its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
