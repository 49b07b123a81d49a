namespace VQ.Game.Systems;

/// <summary>Training abilities and using them, and the points of the four base values.</summary>
public sealed class AbilityActions(GameSystems hub)
{
    private const int TooFewPoints = 624; // message

    public int StatRequests { get; private set; }

    private SkillWindowModel Hero => hub.Game?.World is { } world ? SkillWindowModel.Of(world) : new();

    /// <summary>Null unless the hero has trained it and may press it.</summary>
    public TrainingEntry? Usable(int id) => TrainingEntry.LearnedAbility(Hero, id);

    public bool AbilityLevelAtLeast(int id, int level) => TrainingEntry.Find(id)?.Level(Hero) >= level;

    public void Use(int id)
    {
        if (id == PartyCommands.PartyAbility)
        {
            hub.Party.Commands.UsePartyAbility();
            return;
        }
        if (Usable(id) is not { } ability) return;
        switch (id)
        {
            case PartyCommands.DuelAbility: hub.Party.Commands.ApplyVimu(); break;
            case PartyCommands.RestraintAbility: hub.Game?.Dungeon.RequestRestraint(); break;
            case PartyCommands.MatchingAbility: hub.Party.Commands.OpenPartyMatching(); break;
            case TradeServices.ExchangeAbility: hub.Trade.ApplyExchange(); break;
            case TradeServices.StallAbility when hub.WorldView is { HeroDead: true }: break;
            case TradeServices.StallAbility or TradeServices.StallSearchAbility: hub.Trade.OnStallAbility(id); break;
            case var _ when CraftServices.IsCraftAbility(ability): hub.Crafts.UseAbility(id); break;
            default: UseInWorld(ability); break;
        }
    }

    /// <summary>For the touch layout, which has one button for every kind of lightfoot.</summary>
    public void UseHudLightfoot()
    {
        if (hub.Skills.SkillBlocked()) return;
        if (TrainingEntry.BestLightfoot(Hero, hub.WorldView!.SelectedLightfoot) is { } best) Use(best.Id);
        else hub.Skills.SkillNotice("ยังไม่มีวิชาตัวเบาที่ใช้ได้");
    }

    /// <summary>Trains the ability for as many points as the skill window shows.</summary>
    public void Train(int id)
    {
        if (TrainingEntry.Find(id) is not { } ability || hub.Game?.World == null) return;
        var m = hub.Skills.BuildSkillModel();
        if (ability.Cost(m) > m.AbilityExp && ability.Visible(m)) hub.Skills.SkillNotice(ItemDb.Msg(TooFewPoints));
        else if (ability.CanTrain(m))
            Offer.Of(ability.Cost(hub.SkillUi.Model), () => ability.Cost(m), cost => hub.Game.Skills.TrainAbility(id, cost)).Accept();
        else if (!m.TrainingPending) hub.Skills.SkillNotice(ability.Requirement(m));
    }

    public void OnStatPoint(int kind)
    {
        if (hub.Game?.World?.Hero is not { } hero || hub.WorldView?.HeroDead != false) return;
        var free = hub.Game.World.LevelUpPoint > 0 || hero.ShopItemOption.UseStatePoint > 0;
        if (free && hub.Game.Skills.PointAdd(kind)) StatRequests++;
    }

    public void OnStatMinus(int kind)
    {
        if (hub.WorldView?.HeroDead == false) hub.Game?.Skills.PointMinus(kind);
    }

    private void UseInWorld(TrainingEntry ability)
    {
        if (hub.WorldView is not { } world) return;
        var before = world.SelectedLightfoot;
        world.UseTraining(ability);
        // The lightfoot is not visible while the hero stands still, so tell the player that it has changed.
        if (world.SelectedLightfoot == before) return;
        hub.Skills.SkillNotice(world.SelectedLightfoot != 0 ? "เปิดวิชาตัวเบาแล้ว" : "ปิดวิชาตัวเบาแล้ว");
        hub.Skills.Invalidate();
    }
}
