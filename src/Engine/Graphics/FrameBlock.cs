using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>What all shaders know of the camera and of the scene around it. The block "Frame" in Shaders/Common.glsl mirrors it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameBlock
{
    public Matrix4x4 ViewProjection;
    public Vector4 Eye;             // w: time in seconds, for surfaces that move by themselves
    public Vector4 Right;           // w: half the width seen at one metre, 0 for an orthographic camera
    public Vector4 Up;              // w: half the height
    public Vector4 Forward;         // w: how many mip levels smaller textures are read
    public Vector4 FogColor;        // a: its greatest density
    public Vector4 FogRange;        // metres where it begins; one by its depth; bones that move a vertex; number of lights
    public Vector4 Subject;         // x: metres to the person whom the camera follows, 0 for none
    public Lights LightPlaces;      // w: one by the squared range
    public Lights LightColors;

    public const int MostLights = 8;

    private static uint buffer;
    private static int generation;

    [InlineArray(MostLights)]
    public struct Lights
    {
        private Vector4 first;
    }

    public static FrameBlock For(Camera camera, in Frustum frustum)
    {
        var rotation = camera.Node.WorldRotation;
        var height = camera.Orthographic ? 0 : MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        var block = new FrameBlock
        {
            ViewProjection = camera.View * camera.Projection,
            Eye = new Vector4(camera.Node.WorldPosition, (float)(Clock.Time % 3600)),
            Right = new Vector4(Vector3.Transform(Vector3.UnitX, rotation), height * camera.Aspect),
            Up = new Vector4(Vector3.Transform(Vector3.UnitY, rotation), height),
            Forward = new Vector4(Vector3.Transform(Vector3.UnitZ, rotation), -MathF.Log2(Math.Clamp(Quality.Detail, 0.1f, 2))),
            FogColor = Fog.Color.WithAlpha(Fog.Enabled ? 1 : 0).ToVector(),
            FogRange = new Vector4(Fog.Start, 1 / Math.Max(0.001f, Fog.End - Fog.Start), Quality.BonesPerVertex, 0),
            Subject = new Vector4(camera.SubjectDistance, camera.SubjectFloor, 0, 0),
        };
        block.FogRange.W = block.TakeLights(frustum);
        return block;
    }

    public readonly void Send()
    {
        var gl = Gpu.Gl;
        if (generation != Gpu.Generation)
        {
            generation = Gpu.Generation;
            buffer = gl.GenBuffer();
        }
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, ShaderProgram.FrameBlock, buffer);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)Unsafe.SizeOf<FrameBlock>(), in ViewProjection, BufferUsageARB.StreamDraw);
    }

    /// <summary>Keeps the nearest lights of those in view, nearest first.</summary>
    private int TakeLights(in Frustum frustum)
    {
        Span<float> distances = stackalloc float[MostLights];
        var count = 0;
        var eye = Eye.AsVector3();
        foreach (var light in PointLight.RunningLights)
        {
            var place = light.Node.WorldPosition;
            if (!frustum.Sees(place, new Vector3(light.Range))) continue;
            var distance = Vector3.DistanceSquared(place, eye);
            var at = count;
            while (at > 0 && distances[at - 1] > distance) at--;
            if (at == MostLights) continue;
            count = Math.Min(count + 1, MostLights);
            for (var i = count - 1; i > at; i--)
            {
                distances[i] = distances[i - 1];
                LightPlaces[i] = LightPlaces[i - 1];
                LightColors[i] = LightColors[i - 1];
            }
            distances[at] = distance;
            LightPlaces[at] = new Vector4(place, 1 / (light.Range * light.Range));
            LightColors[at] = light.Color.ToVector() * light.Intensity;
        }
        return count;
    }
}
