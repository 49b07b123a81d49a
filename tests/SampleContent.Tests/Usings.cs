global using System.Numerics;
global using VQ.Actors;
global using VQ.Data;
global using VQ.Engine;
global using VQ.UiKit;
global using VQ.World;
global using Xunit;

// One process holds one set of tables and one log: its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
