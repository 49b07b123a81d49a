namespace VQ.Game.AutoTests;

/// <summary>The files in a run's folder through which the field check and its runner communicate.</summary>
public static class HandOver
{
    /// <summary>Written by the check: id and name of the character that the runner must prepare.</summary>
    public const string Request = "fixture-request.txt";

    /// <summary>Written by the runner: the character stands in the field and may cast its sword skill.</summary>
    public const string Ready = "fixture-ready.txt";

    /// <summary>Written by the runner: the client's audio is muted, so it may play at full volume.</summary>
    public const string Muted = "audio-session-muted.ok";

    public const int Map = 19;

    /// <summary>A place with monsters, in cm.</summary>
    public static readonly Vector3 Pack = new(34183, 0, 15600);
}
