namespace VQ.Game.Tests;

/// <summary>The kit without any skin: plain, and whole.</summary>
public sealed class PlainGalleryTests : GalleryTest;
