global using System.Numerics;
global using VQ.Actors;
global using VQ.Data;
global using VQ.Engine;
global using VQ.Game.AutoTests;
global using VQ.Game.Effects;
global using VQ.Game.Flow;
global using VQ.Game.Hud;
global using VQ.Game.Sync;
global using VQ.Game.Systems;
global using VQ.UiKit;
global using VQ.World;
global using Xunit;
global using TestMap = VQ.SampleContent.TestMap;
global using TestShapes = VQ.SampleContent.TestShapes;

// Scene, clock, input and settings belong to the whole process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
