global using System.Numerics;
global using VQ.Data;
global using VQ.Engine;
