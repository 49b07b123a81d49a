using VQ.Game.Tests;

namespace VQ.SampleContent.Tests;

/// <summary>The kit in the sample's skin.</summary>
public sealed class SkinnedGalleryTests : GalleryTest, IClassFixture<SampleFolder>
{
    public SkinnedGalleryTests(SampleFolder sample) => AppFolders.Packaged = sample.Packaged;
}
