global using System.Numerics;
global using VQ.Data;
global using VQ.Engine;
global using Xunit;
global using TestMap = VQ.SampleContent.TestMap;
global using TestShapes = VQ.SampleContent.TestShapes;

// Scene, clock, input and settings belong to the whole process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
