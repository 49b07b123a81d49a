/*
 * Checks the effect scripts of all martial arts, found through each art's EffectUse.
 */
namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class ArtLookTests
{
    private static IEnumerable<SkillFxInfo> Scripts => MartialArts.All.Select(art => SkillDb.Fx(SkillDb.Get(art.Index)!.EffectUse)!);

    [Fact]
    public void No_two_arts_sound_alike() =>
        Assert.Distinct(Scripts.Select(fx => Convert.ToBase64String(Resources.Bytes($"Sound/Combat/{fx.Sounds[0][1]}", ".wav")!)));

    /// <summary>
    /// Scripts without strokes are left out, as their sum would be 0.
    /// </summary>
    [Fact]
    public void The_strokes_of_an_art_deal_all_its_damage() =>
        Assert.All(Scripts.Where(fx => fx.Damage.Length > 0), fx => Assert.Equal(100, fx.Damage.Sum(stroke => stroke[1])));
}
