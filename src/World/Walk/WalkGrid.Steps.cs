namespace VQ.World;

// Where a step leads that has a direction but no goal, as with a stick or keys.
public sealed partial class WalkGrid
{
    private const int Turns = 10;                       // to each side
    private const float TurnBy = 8 * MathF.PI / 180;

    /// <summary>
    /// The farthest free cell straight ahead. Close to a wall, it is the cell along the wall that leads farthest forward.
    /// </summary>
    /// <param name="direction">On the ground, of length 1.</param>
    /// <param name="length">Length of the step in cm.</param>
    /// <param name="close">How near a wall must be to turn the step along it, in cm.</param>
    /// <returns>False when the step would lead less than one cell forward.</returns>
    public bool StepToward(Vector3 from, Vector3 direction, float length, float close, out Vector3 goal)
    {
        goal = FarthestClear(from, direction, length);
        var forward = Vector3.Dot(goal - from, direction);
        for (var turn = 1; turn <= 2 * Turns && forward < close; turn++)
        {
            var angle = (turn + 1) / 2 * (turn % 2 == 0 ? -TurnBy : TurnBy);
            var beside = FarthestClear(from, Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle)), length);
            var gained = Vector3.Dot(beside - from, direction);
            if (gained <= forward + CellSize) continue;
            forward = gained;
            goal = beside;
        }
        return forward >= CellSize;
    }

    /// <summary>The middle of the farthest cell in a direction to which one can walk straight; the start itself when there is none.</summary>
    private Vector3 FarthestClear(Vector3 from, Vector3 direction, float length)
    {
        for (var away = length; away >= CellSize; away -= CellSize / 2)
        {
            var at = from + direction * away;
            var middle = new Vector3(CellCentre(CellX(at.X)), from.Y, CellCentre(CellZ(at.Z)));
            if (LineClear(from.X, from.Z, middle.X, middle.Z)) return middle;
        }
        return from;
    }
}
