/*
 * Screens a boss pass by the hero's map and running quests before the dungeon session sends it on.
 * Refusals made here are counted and explained in the chat; the session's events, hooked up in
 * Bind, report how a sent pass ended.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The use of a pass: when it is refused, and where it sends the hero.</summary>
public sealed class BossPasses(GameSystems hub, QuestProgress progress)
{
    private const int TigerValley = 59, FishKingShore = 18, TigerRoom = 72, FishKingRoom = 75;
    private const int NotOnThisMap = 2771, NotYet = 2272;

    public int PassRequests { get; private set; }

    public int PassLocalRefusals { get; private set; }

    public void UseBossPass(ITEMBASE pass, int quest)
    {
        if (hub.Game is not { } game) return;
        if (game.MapNum is TigerRoom or FishKingRoom)
        {
            PassLocalRefusals++;
            hub.SystemLine(GameText.Msg(NotOnThisMap, Txt.PassWrongMap));
        }
        else if (game.Dungeon.IsStartQuest(quest))
        {
            PassLocalRefusals++;
            hub.SystemLine(ItemDb.Msg(NotYet));
            hub.SystemLine(GameLanguage.Fill(Txt.PassRunning, DungeonDb.QuestTitle(quest)));
        }
        else if (game.Dungeon.UsePass(pass)) PassRequests++;
    }

    internal void Bind(DungeonSession session)
    {
        session.PassUsed += OnUsed;
        // A negative code is reported as no answer, zero or above as a refusal.
        session.PassRefused += code => hub.SystemLine(code < 0 ? Txt.NpcNoAnswer : Txt.PassRefused);
    }

    private void OnUsed(int pass, int position)
    {
        var quest = DungeonSession.QuestOfPass(pass);
        // Every quest other than QuestTiger gets the FishKingShore name.
        var map = GameTables.MapName(quest == DungeonSession.QuestTiger ? TigerValley : FishKingShore);
        hub.SystemLine(GameText.Sentence($"ใช้ {ItemDb.Name(pass)} แล้ว"));
        hub.SystemLine(GameLanguage.Fill(Txt.PassGo, map));
        // Touch only marks the quest; QuestProgress says its step on a later Tick, and only if the
        // text differs from the last one shown.
        progress.Touch(quest);
    }
}
