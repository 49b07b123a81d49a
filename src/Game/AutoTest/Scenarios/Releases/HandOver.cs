namespace VQ.Game.AutoTests;

/// <summary>The files in a run's folder by which the field check and whoever runs it talk.</summary>
public static class HandOver
{
    /// <summary>From the check: id and name of the character that is to be prepared.</summary>
    public const string Request = "fixture-request.txt";

    /// <summary>From the runner: the character stands in the field and may cast its sword skill.</summary>
    public const string Ready = "fixture-ready.txt";

    /// <summary>From the runner: nobody hears the client, which is about to play at full volume.</summary>
    public const string Muted = "audio-session-muted.ok";

    public const int Map = 19;

    /// <summary>Monsters live here; in cm.</summary>
    public static readonly Vector3 Pack = new(34183, 0, 15600);
}
