/*
 * Decides what follows the server's reply to a talk. An accepted talk is matched to the NPC that
 * HeroTalk asked, kept as LastTalk and routed by the NPC's kind: to Portals, to the save question,
 * or to a handler set on visit.Sync. A handler that takes the talk also takes over the open deal;
 * if none does, the deal ends here. A refusal ends it too and tells the player.
 */
namespace VQ.Game.Sync;

/// <summary>Handles the answer to a talk: travel to another map, a save point, or a window that another class opens.</summary>
internal sealed class TalkAnswers(Visit visit)
{
    private const int DungeonEntrance = 88, JobMission = 28;
    private const int TooFar = 271, TooFarMessage = 883;
    private const int SaveQuestion = 361, SaveDone = 161;

    public static bool IsPortalKind(int npcKind) => npcKind is 31 or 81 or 82;

    public static bool IsSavePointKind(int npcKind) => npcKind is 30 or 83;

    private static bool IsSymbolKind(int npcKind) => npcKind is 16 or 17;

    /// <summary>These kinds stand at the map's origin while they aren't in the game.</summary>
    private static bool IsParked(NpcTalkTarget npc) => npc.Kind is 23 or 108 && MathF.Abs(npc.Pos.X) < 1 && MathF.Abs(npc.Pos.Z) < 1;

    public void EndDeal() => visit.Game.Npc.EndDeal();

    public void OnSpeechAccepted(uint id, int unique)
    {
        visit.Sync.SpeechAcks++;
        var asked = visit.Talk.TakeAsked();
        // TakeAsked has already cleared the asked NPC, so HeroTalk no longer counts as busy over
        // it whichever way this goes. It is used only if its id matches the reply; otherwise the
        // id is looked up.
        var npc = asked?.Id == id ? asked : visit.Talk.FindNpc(id);
        if (npc == null)
        {
            EndDeal();
            return;
        }
        var talk = visit.Sync.LastTalk = new(npc.Id, npc.UniqueIdx, npc.NpcKind, npc.Npc?.JobKind ?? 0, HeroTalk.NpcName(npc), npc.Pos);
        // The first match wins, and the parked test must come before the script. Kind 23 at (0, 0)
        // ends the deal silently, while at (0, 900) it isn't parked and its script starts.
        if (IsPortalKind(talk.Kind)) visit.Portals.AskPortalChannels(talk);
        else if (IsSavePointKind(talk.Kind)) AskSavePoint(talk);
        else if (talk.Kind == DungeonEntrance) HandOver(visit.Sync.DungeonEntranceStart, talk, Txt.NpcKindNotYet);
        else if (IsSymbolKind(talk.Kind)) HandOver(visit.Sync.SymbolStart, talk, Txt.NpcKindNotYet);
        else if (IsParked(talk)) EndDeal();
        else StartScript(talk);
    }

    private void StartScript(NpcTalkTarget talk)
    {
        HandOver(visit.Sync.NpcScriptStart, talk, Txt.NpcNoDialog);
        // Sent whether or not a script has taken the talk.
        if (talk.Job == JobMission) visit.Game.Dungeon.NpcMissionEvent(talk.Unique);
    }

    private void HandOver(Func<NpcTalkTarget, bool>? taker, NpcTalkTarget talk, string otherwise)
    {
        // A missing handler gives null, which counts as not taken, just like false.
        if (taker?.Invoke(talk) == true) return;
        visit.Say(GameLanguage.Fill(otherwise, talk.Name));
        EndDeal();
    }

    private void AskSavePoint(NpcTalkTarget talk)
    {
        // The game's own text is preferred; an empty or missing one falls back to
        // Txt.SavePointAsk.
        var question = ItemDb.Msg(SaveQuestion) is { Length: > 0 } text
            ? ItemDb.Printf(text, talk.Name)
            : GameLanguage.Fill(Txt.SavePointAsk, talk.Name);
        // The Replace closes the gap before a question mark: "Save here ?" becomes "Save here?".
        visit.Sync.AskNpc(question.Replace(" ?", "?", StringComparison.Ordinal), () =>
        {
            // Only a true result is counted and reported, but the deal ends either way.
            if (visit.Game.Npc.SavePoint(talk.Unique))
            {
                visit.Sync.SavePointsSet++;
                visit.Say(WorldSync.Msg(SaveDone, Txt.SavePointDone));
            }
            EndDeal();
        }, EndDeal);
    }

    public void OnSpeechRefused(long result)
    {
        visit.Sync.SpeechNacks++;
        visit.Sync.LastSpeechNack = result;
        // Taken out before the messages, because both the log and the player's text need the NPC's
        // name and number.
        var npc = visit.Talk.TakeAsked();
        EndDeal();
        if (npc != null)
            Log.Warn($"NPC speech map={visit.MapNum} name={HeroTalk.NpcName(npc)} unique={npc.UniqueIdx} object={npc.Id} result={result}");
        // Result 271 shows the game's message 883. Of the others, -1 reads as no answer and the
        // rest as a refusal, with the NPC's name and map/number added if one was asked.
        if (result == TooFar) visit.Say(WorldSync.Msg(TooFarMessage, Txt.NpcRefused));
        else visit.Say((result == -1 ? Txt.NpcNoAnswer : Txt.NpcRefused)
            + (npc == null ? "" : $" · {HeroTalk.NpcName(npc)} ({visit.MapNum}/{npc.UniqueIdx})"));
    }
}
