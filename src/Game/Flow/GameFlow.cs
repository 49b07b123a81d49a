using VQ.Net;

namespace VQ.Game;

/// <summary>Drives the client from its start to the game world and back.</summary>
public sealed partial class GameFlow : Component
{
    /// <summary>Null before the client has begun.</summary>
    public static GameFlow? I { get; private set; }

    /// <summary>The connections of the current login; null while there is none.</summary>
    public VqClient? Net { get; private set; }
}
