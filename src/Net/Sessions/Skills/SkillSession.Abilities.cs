namespace VQ.Net;

// The abilities that the hero has trained, and the experience that they cost.
public sealed partial class SkillSession
{
    private const int RageAbility = 129;

    public uint AbilityExp => Game.World?.Hero?.HeroTotalInfo.AbilityExp ?? 0;

    /// <summary>A ticket has unlearned an ability.</summary>
    /// <param name="balance">The experience when it was asked for. If that has changed, the server has paid the refund itself.</param>
    public void ApplyTrainingReset(int id, uint balance, uint refund)
    {
        if (Game.World?.Hero is not { } hero || !hero.AbilityInfo.Unlearn(id)) return;
        if (id == RageAbility) CurrentMussangCharge = 0;
        if (AbilityExp == balance) hero.HeroTotalInfo.AbilityExp += refund;
        Touch();
    }
}
