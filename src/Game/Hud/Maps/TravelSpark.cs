namespace VQ.Game.Hud;

/// <summary>A pink glint that circles the button of the travel map.</summary>
internal sealed class TravelSpark : Component
{
    private const float Speed = 2.1f; // radians a second

    private static readonly Color glow = Color.Bytes(255, 19, 146, 174), flare = Color.Bytes(255, 85, 197),
        core = Color.Bytes(255, 226, 249);

    private RectNode icon = null!;

    public static void Attach(RectNode icon)
    {
        var glint = HudKit.Spot(HudKit.Dot(icon, "pink map glint", glow), HudKit.Centre, default, 9);
        HudKit.Hang(HudKit.Dot(glint, "pink vertical flare", flare), HudKit.Centre, 0, 0, 2, 11);
        HudKit.Hang(HudKit.Dot(glint, "pink horizontal flare", flare), HudKit.Centre, 0, 0, 9, 2);
        HudKit.Hang(HudKit.Dot(glint, "glint core", core), HudKit.Centre, 0, 0, 2, 2);
        // On a separate canvas, its motion does not cause the rest of the HUD to be rebuilt.
        glint.Add<Canvas>().Order = HudOrder.Hud;
        var spark = glint.Add<TravelSpark>();
        spark.icon = icon;
        spark.OnFrame();
    }

    protected override void OnFrame()
    {
        var angle = (float)(Speed * Clock.Unscaled % Math.Tau);
        var (sin, cos) = MathF.SinCos(angle);
        Rt.Anchored = new Vector2(cos, sin) * (0.45f * MathF.Min(icon.Rect.Width, icon.Rect.Height));
        Rt.Scale = new Vector3(0.78f + 0.24f * MathF.Sin(3 * angle));
    }
}
