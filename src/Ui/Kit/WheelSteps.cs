namespace VQ.UiKit;

/// <summary>Counts whole steps of the wheel. Touch pads send each one in many small pieces.</summary>
public struct WheelSteps
{
    private float rest;

    /// <summary>The steps that this movement completes.</summary>
    public int Add(float movement)
    {
        rest += movement;
        var steps = (int)rest;
        rest -= steps;
        return steps;
    }
}
