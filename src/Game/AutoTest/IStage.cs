using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The environment of a test run, as far as the client needs to know it.</summary>
public interface IStage
{
    /// <summary>The server was started for this run.</summary>
    bool OwnsServer { get; }

    /// <summary>A routine that acts on the client from outside while the scenario plays; null for none.</summary>
    IEnumerator? Driver();

    /// <summary>Marks a text as typed by a player, so it needs no translation.</summary>
    void MarkTyped(string text);

    /// <summary>Registers a secret. The run fails if anything that it writes contains it.</summary>
    /// <param name="kind">Describes the secret in a failure message, for example "the password".</param>
    void AddSecret(string kind, string text);

    /// <summary>Why the run fails, whatever the result of its scenario; null if there is no reason.</summary>
    string? FailureReason();
}
