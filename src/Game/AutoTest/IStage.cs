using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>What stands around the client in a test run, as far as the run has to know it.</summary>
public interface IStage
{
    /// <summary>The server was started for this run.</summary>
    bool OwnsServer { get; }

    /// <summary>A routine that acts on the client from outside while the scenario plays; null for none.</summary>
    IEnumerator? Driver();

    /// <summary>This text comes from a player, so no dictionary has to know it.</summary>
    void Typed(string text);

    /// <summary>This must stand in nothing that the run writes.</summary>
    /// <param name="kind">How a failure may speak of it, such as "the password".</param>
    void Secret(string kind, string text);

    /// <summary>Why the run fails whatever its scenario has found; null when nothing speaks against it.</summary>
    string? FailureReason();
}
