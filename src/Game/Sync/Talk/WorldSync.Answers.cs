/*
 * Handles the server's reply to the talk that SendSpeech began. Acceptance and refusal both clear
 * speechTarget, without which TalkBusy would stay true. An accepted NPC is copied into LastTalk,
 * and its kind selects the channel request, the save question or one of the handlers that other
 * classes set here. The deal stays open for whoever takes the talk and ends here if nobody does.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// What comes of a talk: a way to another map, a place to log in, or a window that somebody else opens.
public sealed partial class WorldSync
{
    private const int DungeonEntrance = 88;
    private const int TooFar = 271, TooFarMessage = 883;
    private const int SaveQuestion = 361, SaveDone = 161;

    /// <summary>Whose talk was accepted last.</summary>
    public NpcTalkTarget? LastTalk { get; set; }

    // Each answers whether it has taken the talk over.

    /// <summary>Opens somebody's script.</summary>
    public Func<NpcTalkTarget, bool>? NpcScriptStart { get; set; }

    /// <summary>
    /// Gets talks with NPCs of kind 88. If it is unset or returns false, HandOver tells the player
    /// and ends the deal.
    /// </summary>
    public Func<NpcTalkTarget, bool>? DungeonEntranceStart { get; set; }

    /// <summary>
    /// Gets talks with kinds 16 and 17, on the same terms.
    /// </summary>
    public Func<NpcTalkTarget, bool>? SymbolStart { get; set; }

    /// <summary>
    /// Invoked once a failed map change has ended the deal, so that NPC windows can close with it.
    /// </summary>
    public Action? NpcWindowsClose { get; set; }

    /// <summary>A numbered text of the game, or what stands in for one that is missing.</summary>
    public static string Msg(int number, string fallback) => ItemDb.Msg(number) is { Length: > 0 } text ? text : fallback;

    public static bool IsPortalKind(int npcKind) => npcKind is 31 or 81 or 82;

    public static bool IsSavePointKind(int npcKind) => npcKind is 30 or 83;

    private static bool IsSymbolKind(int npcKind) => npcKind is 16 or 17;

    private void EndDeal() => game?.Npc.EndDeal();

    private void OnSpeechAccepted(uint id, int unique)
    {
        // The asked NPC counts only if its id is the one in the reply; otherwise the id is
        // searched among the server's actors, then the map's own.
        var npc = speechTarget?.Id == id ? speechTarget : FindNpc(id);
        speechTarget = null;
        if (npc == null)
        {
            EndDeal();
            return;
        }
        // A copy of the values as they are now, so the later steps don't need the actor itself.
        // Without NPC data the job is 0.
        var talk = LastTalk = new(npc.Id, npc.UniqueIdx, npc.NpcKind, npc.Npc?.JobKind ?? 0, NpcName(npc), npc.Pos);
        // Kinds that no earlier test claims fall through to the script handler.
        if (IsPortalKind(talk.Kind)) AskPortalChannels(talk);
        else if (IsSavePointKind(talk.Kind)) AskSavePoint(talk);
        else if (talk.Kind == DungeonEntrance) HandOver(DungeonEntranceStart, talk, Txt.NpcKindNotYet);
        else if (IsSymbolKind(talk.Kind)) HandOver(SymbolStart, talk, Txt.NpcKindNotYet);
        else HandOver(NpcScriptStart, talk, Txt.NpcNoDialog);
    }

    /// <summary>
    /// The last argument is a format text that receives the NPC's name.
    /// </summary>
    private void HandOver(Func<NpcTalkTarget, bool>? taker, NpcTalkTarget talk, string otherwise)
    {
        if (taker?.Invoke(talk) == true) return;
        Say(string.Format(otherwise, talk.Name));
        EndDeal();
    }

    private void AskSavePoint(NpcTalkTarget talk)
    {
        // The game's text is filled by ItemDb.Printf and the fallback by string.Format, so each
        // must stay with its own function.
        var question = ItemDb.Msg(SaveQuestion) is { Length: > 0 } text ? ItemDb.Printf(text, talk.Name) : string.Format(Txt.SavePointAsk, talk.Name);
        AskNpc(question.Replace(" ?", "?", StringComparison.Ordinal), () =>
        {
            // Without a game the result is null and no success is reported; the deal is ended
            // regardless of the result.
            if (game?.Npc.SavePoint(talk.Unique) == true) Say(Msg(SaveDone, Txt.SavePointDone));
            EndDeal();
        }, EndDeal);
    }

    private void OnSpeechRefused(long result)
    {
        // Kept in a local because the field is cleared before the log and the message use the NPC.
        var npc = speechTarget;
        speechTarget = null;
        EndDeal();
        if (npc != null) Log.Warn($"NPC speech map={MapNum} name={NpcName(npc)} unique={npc.UniqueIdx} object={npc.Id} result={result}");
        if (result == TooFar) Say(Msg(TooFarMessage, Txt.NpcRefused));
        else Say((result == -1 ? Txt.NpcNoAnswer : Txt.NpcRefused) + (npc == null ? "" : $" · {NpcName(npc)} ({MapNum}/{npc.UniqueIdx})"));
    }
}
