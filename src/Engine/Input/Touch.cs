using System.Numerics;

namespace VQ.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>One finger in this frame, in framebuffer pixels from the lower left.</summary>
public record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);
