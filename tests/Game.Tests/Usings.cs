global using System.Numerics;
global using VQ.Data;
global using VQ.Engine;
global using Xunit;

// Scene, clock, input and settings belong to the whole process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
