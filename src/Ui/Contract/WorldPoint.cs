namespace VQ.UiKit;

/// <summary>Follows something in the world, such as a head under a speech balloon.</summary>
/// <param name="position">Where it is now, in metres.</param>
/// <returns>False once it is gone.</returns>
public delegate bool WorldPoint(out Vector3 position);
