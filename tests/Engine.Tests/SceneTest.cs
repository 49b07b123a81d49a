using System.Numerics;

namespace VQ.Engine.Tests;

/// <summary>A clean scene with a clock that moves by hand: 20 ms a frame.</summary>
public abstract class SceneTest : IDisposable
{
    private static double now;

    protected SceneTest()
    {
        CleanSlate.Wipe();
        Clock.Source = () => now;
        Clock.Tick();       // the first frame counts from here, whatever ran before
    }

    public virtual void Dispose()
    {
        Scene.Clear();
        Input.Reset();
        GC.SuppressFinalize(this);
    }

    protected void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            now += 0.02;
            GameLoop.Frame();
        }
    }

    /// <summary>A canvas whose units are pixels.</summary>
    protected static RectNode Page(int order = 0)
    {
        var node = new RectNode("page");
        var canvas = node.Add<Canvas>();
        canvas.Order = order;
        canvas.ScaleTo(new Vector2(1280, 720), 1);
        return node;
    }

    /// <summary>A rectangle by its upper left corner, as windows are laid out.</summary>
    protected static RectNode Box(RectNode parent, string name, float x, float y, float w, float h)
    {
        var node = new RectNode(name, parent);
        node.Set(new Vector2(0, 1), new Vector2(0, 1), new Vector2(0, 1), new Vector2(x, -y), new Vector2(w, h));
        return node;
    }
}
