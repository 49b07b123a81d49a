namespace VQ.World;

/// <summary>An actor on the map, as the mover, the camera and the scene see it.</summary>
public interface IWorldActor
{
    Node Root { get; }

    /// <summary>In cm on the map.</summary>
    Vector3 PositionCm { get; set; }

    /// <summary>A <see cref="GameAngle"/>.</summary>
    float AngleDeg { get; set; }

    void PlayMotion(string name);
}
