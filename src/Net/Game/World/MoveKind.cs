namespace VQ.Net;

/// <summary>Why an object's position changed.</summary>
public enum MoveKind
{
    Path = 0,
    Stop = 1,
    Correction = 2,
    Warp = 3,
}
