/*
 * Checks a stage change against the hero's level and present stage before asking the server for
 * it. StageLink either shows the reason for a refusal or sends the request; the session's events,
 * hooked up in Bind, then bring the outcome.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The links of a talk by which the hero chooses a side, and later its second stage.</summary>
public sealed class StageLinks(GameSystems hub)
{
    private const int FirstLevel = 40, SecondLevel = 70;
    private const int TooPoor = 1, WrongStage = 2, Closed = 3; // the server's refusals

    public int StageRequests { get; private set; }

    public int StageLocalRefusals { get; private set; }

    /// <summary>
    /// int.MinValue until the server first refuses, so that no real code is mistaken for it.
    /// </summary>
    public int LastStageNack { get; private set; } = int.MinValue;

    /// <param name="kind">From 1 to 4, as for <see cref="DungeonSession.StageOfKind"/>.</param>
    public void StageLink(int kind)
    {
        if (hub.WorldView is { HeroDead: true } || hub.Game is not { World: { Hero: { } hero } world } game) return;
        if (Refusal(DungeonSession.StageOfKind(kind), world.Level, hero.ChrTotalInfo.Stage) is { } why)
        {
            StageLocalRefusals++;
            StageNotice(why);
        }
        else if (game.Dungeon.ChangeStage(kind)) StageRequests++;
    }

    public void StageNotice(string text)
    {
        // The talk is always given the text; the NPC window gets it too only while a talk is open.
        hub.Talk.Notice(text);
        if (hub.Talk.TalkOpen) hub.NpcUi.SetNotice(text);
    }

    internal void Bind(DungeonSession session)
    {
        session.StageRefused += OnRefused;
        session.StageNoAnswer += () => StageNotice(Txt.StageNoAnswer);
        session.StageChanged += OnChanged;
    }

    /// <summary>
    /// Null means that the request may be sent. Level is tested before stage, so a hero who fails
    /// both hears about the level.
    /// </summary>
    private static string? Refusal(int wanted, int level, int stage)
    {
        if (wanted is DungeonSession.StageHwa or DungeonSession.StageGeuk)
        {
            if (level < FirstLevel) return GameText.Msg(2074, Txt.StageLevel40);
            return stage != DungeonSession.StageNormal ? GameText.Msg(2080, Txt.StageChosen) : null;
        }
        if (level < SecondLevel) return GameText.Msg(2075, Txt.StageLevel70);
        // A hero of level 72 in StageGeuk who wants StageHyun passes the level test but is refused
        // here, because StageHyun follows only from StageHwa.
        if (wanted == DungeonSession.StageHyun) return stage != DungeonSession.StageHwa ? GameText.Msg(2078, Txt.StageWrong) : null;
        return stage != DungeonSession.StageGeuk ? GameText.Msg(2079, Txt.StageWrong) : null;
    }

    private void OnRefused(int code, uint price)
    {
        // Kept for every code, though only the three known ones show a notice.
        LastStageNack = code;
        if (code == Closed) StageNotice(GameText.Msg(2137, Txt.StageOff));
        else if (code == WrongStage) StageNotice(GameText.Msg(2077, Txt.StageWrong));
        else if (code == TooPoor) StageNotice(GameText.Fmt(2076, Txt.StageMoney, GameText.Num(price)));
    }

    private void OnChanged(uint id, int old, int now)
    {
        hub.InvalidateItems();
        hub.WorldView?.RefreshTarget();
        // The refreshes above run for anyone's change, the notice only for the hero's own, and not
        // on a return to StageNormal.
        if (id == hub.Game?.Dungeon.HeroId && now != DungeonSession.StageNormal)
            StageNotice(GameText.Fmt(900, Txt.StageNow, GameText.StageText(now)));
    }
}
