namespace VQ.Game.AutoTests;

/// <summary>Something in a scenario isn't as it should be: ends the run with this text.</summary>
internal sealed class TestFailure(string message) : Exception(message);
