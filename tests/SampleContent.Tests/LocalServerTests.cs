using System.Numerics;
using VQ.LocalServer;

namespace VQ.SampleContent.Tests;

/// <summary>The local server lives from the same tables as its clients.</summary>
public sealed class LocalServerTests(SampleFolder sample) : IClassFixture<SampleFolder>
{
    [Fact]
    public void It_finds_everybody_who_lives_on_the_maps()
    {
        var tables = new TableFolder(sample.Packaged);
        var (atlas, lore) = (AtlasTables.Read(tables), Lore.Read(tables));

        Assert.Equal((Places.Town, true), (atlas.First.Number, atlas.First.Village));
        Assert.False(atlas.Find(Places.Field)!.Village);
        foreach (var map in (uint[])[Places.Town, Places.Field])
        {
            Assert.NotEmpty(atlas.Find(map)!.Homes);
            foreach (var home in atlas.Find(map)!.Homes) Assert.True(lore.Monster(home.Monster) is { Life: > 0, AttackMax: > 0 } or { Rooted: true }, $"monster {home.Monster}");
        }
        var outside = new Vector2(-1);
        Assert.NotEqual(outside, atlas.First.Obstacles.Reach(atlas.First.Start, outside));
        Assert.Equal(atlas.First, atlas.FindPortal(1036)!.To);
        Assert.True(lore.Skill(1)!.HasAttack && lore.Item(11_000)!.WeaponType == 1 && lore.Lightfoot[2600] > 400);
    }
}
