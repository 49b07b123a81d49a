namespace VQ.Game.Hud;

/// <summary>The square of a map that its picture shows, in cm.</summary>
/// <param name="Corner">The south-western corner.</param>
public readonly record struct MapArea(Vector2 Corner, float Side)
{
    public static readonly MapArea Whole = new(Vector2.Zero, HudMiniMap.MapExtentCm);

    /// <summary>Where a place lies in the picture, from 0 to 1. What is outside lies on its edge.</summary>
    public Vector2 ShareOf(float x, float z) => Vector2.Clamp((new Vector2(x, z) - Corner) / Side, Vector2.Zero, Vector2.One);

    public Vector2 PlaceAt(Vector2 share) => Corner + share * Side;
}
