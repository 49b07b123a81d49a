namespace VQ.Game.AutoTests;

/// <summary>A window as a run sees it. It stands on the screen at the latest a frame after <paramref name="Open"/>.</summary>
internal sealed record GameWindow(string Name, Action Open, Func<bool> IsOpen, Action Close);
