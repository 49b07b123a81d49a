namespace VQ.World;

/// <summary>How the hero and all other actors walk and turn.</summary>
public static class Walking
{
    /// <summary>Goes straight to a place, or as far toward it as the way reaches. The height stays.</summary>
    /// <param name="way">The distance that the actor may walk, in cm. The distance walked is subtracted.</param>
    /// <returns>Whether the place was reached.</returns>
    public static bool Toward(ref Vector3 at, Vector3 place, ref float way)
    {
        var target = place with { Y = at.Y };
        var distance = Vector3.Distance(at, target);
        if (way < distance)
        {
            at += (target - at) * (way / distance);
            way = 0;
            return false;
        }
        way -= distance;
        at = target;
        return true;
    }

    /// <summary>The farther round, the longer it takes.</summary>
    public static float TurnSeconds(float degrees) => MathF.Abs(degrees) * 0.2f / 180 + 0.1f;
}
