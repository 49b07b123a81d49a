using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// With the points of a ticket the player lowers some abilities and raises others, one level at a time. It is a deal, like one
/// with a shopkeeper: the hero stands still until the dialog is closed.
/// </summary>
public sealed class Redistribution(GameSystems hub)
{
    private const int NotNow = 734; // message
    private const int Leadership = 411, GuildMaster = 50;
    private const int Idle = 0, Immortal = 23; // the hero's states in which it may begin

    private readonly int[] selection = new int[RedistributionDialog.Tabs];
    private int tab;

    public bool Open { get; private set; }

    /// <summary>A step has been sent, and not answered yet.</summary>
    public bool Waiting { get; private set; }

    public bool HasRedistributionPoints => Hero?.ShopItemOption is { } points && (points.SkillPoint != 0 || points.UseSkillPoint != 0);

    private SEND_HERO_TOTALINFO? Hero => hub.Game?.World?.Hero;

    public void NotifyRedistributionTicket()
    {
        if (!LegacySkillPointNotify.Open(Start)) hub.AskYesNo("เริ่มจัดสรรแต้มทักษะหรือไม่?", Start);

        void Start()
        {
            hub.WorldView?.HeroMoveStop();
            OpenRedistribution();
        }
    }

    public void OpenRedistribution()
    {
        if (!HasRedistributionPoints || hub is not { Game: { } game, WorldView: { } world } || game.Skills.TrainingPending) return;
        if (Occupied(world))
        {
            hub.SystemLine(ItemDb.Msg(NotNow));
            return;
        }
        hub.SkillUi.CloseWindow();
        world.StandStill();
        game.Npc.StartDeal();
        Open = true;
        tab = 0;
        Array.Clear(selection);
        ShowRedistribution();
    }

    /// <summary>Asks whether the selected ability shall go one level down, or up. Nothing happens when the points don't suffice.</summary>
    public void ConfirmRedistribution(bool down)
    {
        if (!Open || Waiting || Hero is not { } hero || TrainingEntry.Find(selection[tab]) is not { } ability) return;
        var model = hub.Skills.BuildSkillModel();
        var level = ability.Level(model);
        var cost = ability.GradeCost(down ? level : level + 1);
        if (cost < 0 || ability.Id is >= 401 and <= 406) return;
        if (down && ability.Id == Leadership && hero.ChrTotalInfo.PositionInMunpa == GuildMaster) return;
        if (cost > (down ? hero.ShopItemOption.SkillPoint : (long)hero.ShopItemOption.UseSkillPoint + model.AbilityExp)) return;
        var question = $"{ability.Name} Lv.{level} → {level + (down ? -1 : 1)} · {cost}?";
        hub.AskYesNo(question, Send, ShowRedistribution);

        void Send()
        {
            if (Open && hub is { Game: { } game, WorldView.InDeal: true })
                Waiting = ability.RedistributionVisible(model) && game.Skills.Redistribute(ability.Id, level, cost, down);
            ShowRedistribution();
        }
    }

    /// <summary>The dialog and the deal end each other.</summary>
    internal void UpdateRedistribution(GameClient game, WorldSync world)
    {
        if (!Open) return;
        if (!world.InDeal)
        {
            Forget();
            hub.ItemUi.CloseDialogs();
        }
        else if (Waiting && !game.Skills.TrainingPending)
        {
            Waiting = false;
            hub.SystemLine(game.Skills.TrainingNotice);
            ShowRedistribution();
        }
        else if (!Waiting && !hub.ItemUi.ConfirmOpen)
        {
            Forget();
            hub.ItemUi.CloseDialogs();
            game.Npc.EndDeal();
        }
    }

    internal void Forget() => Open = Waiting = false;

    private bool Occupied(WorldSync world) => Hero!.BaseObjectInfo.ObjectState is not (Idle or Immortal)
        || world.HeroDead || world.InDeal || world.HeroMoving || world.CastingSkillId != 0 || world.ManualRest;

    private void ShowRedistribution()
    {
        if (!Open || Hero?.ShopItemOption is not { } points) return;
        hub.ItemUi.DrawRedistribution(new(hub.Skills.BuildSkillModel(), points.SkillPoint, points.UseSkillPoint, tab, selection[tab], Waiting)
        {
            ChangeTab = ChangeTab,
            Select = Select,
            ChangeGrade = ConfirmRedistribution,
        });
    }

    private void ChangeTab(int number)
    {
        tab = number;
        ShowRedistribution();
    }

    private void Select(int id)
    {
        selection[tab] = id;
        ShowRedistribution();
    }
}
