/*
 * Leads the player into trades and stalls and reports what comes of them. Requests pass a chain of
 * checks on the session and the hero, where the first one that fails gives its message, before
 * they reach game.Trade or LegacyStall. Invitations and the start of a trade come back as events
 * that Bind subscribes to. Tick polls for the rest: a waiting notice of the trade, and changes
 * that the bag has to show.
 */
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The ways into a trade and a stall: invitations in both directions, the abilities, and the messages of a trade.</summary>
public sealed class TradeServices(GameSystems hub) : Feature(hub)
{
    public const int ExchangeAbility = 405, StallAbility = 406, StallSearchAbility = 413;

    private const int InvitedMsg = 321, AlreadyTradingMsg = 335, NotNowMsg = 336, ChoosePlayerMsg = 338, HiddenMsg = 1329,
        CloseStallFirstMsg = 1696, CloseSearchFirstMsg = 1697;

    /// <summary>
    /// The trade version and the number of listed goods at the last refresh of the bag; Tick
    /// compares them to find a change.
    /// </summary>
    private (int Trade, int Listed) shown;

    public OfferRules Offers { get; } = new(hub);

    public int ExchangeInvites { get; private set; }

    /// <summary>A trade is asked for or under way, or a stall is open, the hero's own or a visited one.</summary>
    public bool Busy => Game is { } game && (game.Trade.State != ExchangeSession.Phase.Idle || game.Stall.Owner != 0);

    /// <summary>The hero may open a stall now.</summary>
    public bool StallStateFree => HeroFree && Game is { Stall.Owner: 0, Dungeon.Duel: not DuelPhase.Accepted };

    /// <summary>
    /// False without a world too, since the pattern doesn't match null.
    /// </summary>
    private bool HeroFree => World is { HeroDead: false, InDeal: false, HeroInSkill: false };

    /// <summary>Invites a player to trade.</summary>
    /// <param name="partner">Null for the one who is selected.</param>
    public void ApplyExchange(uint? partner = null)
    {
        if (Game is not { World: { } session } game || World is not { } world) return;
        // Find may come up empty, with nobody selected for instance; the test for a character
        // below turns that into a request to choose a player.
        var target = session.Find(partner ?? world.SelectedId);
        // The order decides which message is given when several reasons apply: the state of the
        // trade, then the hero, the target, and hiding on either side. The line about the sent
        // request appears only if Apply accepts it.
        if (game.Trade.State != ExchangeSession.Phase.Idle) Say(AlreadyTradingMsg);
        else if (!HeroFree) Say(NotNowMsg);
        else if (target?.Character == null || target.Id == session.HeroId) Say(ChoosePlayerMsg);
        else if (world.HeroHidden || target.Character.BaseObjectInfo.SingleSpecialState[SkillChecks.Hiding]) Say(HiddenMsg);
        else if (game.Trade.Apply(target.Id)) Hub.SystemLine("ส่งคำขอแล้ว");
    }

    public void OpenCurrencyExchange()
    {
        // A running trade gets its window back; in other states this is an invitation to the
        // selected player.
        if (Game?.Trade.State == ExchangeSession.Phase.Trading && Hub.GameHud is { } hud) hud.OpenExchangeWindow();
        else ApplyExchange();
    }

    public void OnStallAbility(int id)
    {
        // Any id but StallAbility is taken as the search. Stall and search shut each other out:
        // whichever is open has to be closed first.
        if (id != StallAbility)
        {
            if (LegacyStall.StallOpen || LegacyStall.KindSelectOpen) Hub.ShowOk(ItemDb.Msg(CloseStallFirstMsg));
            else LegacyStall.OpenFind();
        }
        else if (LegacyStall.FindOpen) Hub.ShowOk(ItemDb.Msg(CloseSearchFirstMsg));
        else if (World is { HeroHidden: true }) Say(HiddenMsg);
        else if (StallStateFree) LegacyStall.ChangeDialogState();
    }

    protected internal override void Bind(GameClient game)
    {
        game.Trade.Invited += partner => OnInvited(game, partner);
        game.Trade.Started += () => Hub.GameHud?.OpenExchangeWindow();
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (game.Trade.NoticeMsg != 0) Announce(game.Trade);
        // The bag marks what is offered or listed.
        if (shown == (game.Trade.Version, game.Stall.Sell.Count)) return;
        // Stored before the items are invalidated, so one change causes one refresh and not one
        // per frame.
        shown = (game.Trade.Version, game.Stall.Sell.Count);
        Hub.InvalidateItems();
    }

    private void OnInvited(GameClient game, uint partner)
    {
        // The number is kept by the question's condition. A second invitation raises the counter
        // from 1 to 2, so the condition of the first no longer holds, even though the trade is
        // again in the Invited phase. It also fails once the trade leaves that phase.
        var invitation = ++ExchangeInvites;
        Hub.Incoming.Ask(this, ItemDb.Msg(InvitedMsg, game.World?.Find(partner)?.Name ?? ""), accept => game.Trade.Answer(accept),
            () => invitation == ExchangeInvites && game.Trade.State == ExchangeSession.Phase.Invited);
    }

    private void Announce(ExchangeSession trade)
    {
        var text = ItemDb.Msg(trade.NoticeMsg);
        // Must be read before the notice is cleared in the next step. The clearing makes Tick
        // announce each notice once.
        var compact = trade.NoticeMsg == ExchangeSession.DoneMsg;
        trade.NoticeMsg = 0;
        Hub.AddLine(ChatClass.SysMsg, text, compact: compact);
        Hub.Lines.KeepInList(text, compact);
    }

    private void Say(int message) => Hub.SystemLine(ItemDb.Msg(message));
}
