using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Talks to an NPC: first walks there, then asks the server whether the NPC is free.</summary>
internal sealed class HeroTalk(Visit visit)
{
    private const float NpcTalkDistanceCm = 700, SymbolTalkDistanceCm = 350;
    private const int JobSymbol = 11;

    private NetActor? talkTarget;
    private bool talkWalking;

    /// <summary>The NPC that was asked to talk and hasn't answered yet.</summary>
    private NetActor? speechTarget;

    /// <summary>The hero is busy with an NPC.</summary>
    public bool InDeal => visit.Game.Npc.Deal;

    public bool Busy => talkTarget != null || speechTarget != null || visit.Game.Npc.SpeechPending;

    /// <summary>Largest distance at which the hero can talk to an NPC, in cm.</summary>
    public static float TalkDistance(NetActor a) => a.Npc?.JobKind == JobSymbol ? SymbolTalkDistanceCm : NpcTalkDistanceCm;

    public void Start(NetActor? a)
    {
        if (a == null) return;
        if (visit.Hero.Hidden && !visit.Life.Dead && !InDeal)
        {
            visit.Hud?.AddSystemMessage(WorldSync.Msg(HeroFigure.HiddenMessage, Txt.SkillHidden));
            return;
        }
        if (visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Talk)) return;
        if (!visit.Rest.StandUp()) return;
        visit.Sync.Stick.Overrule();
        visit.Combat.Stop();
        visit.Following.Stop();
        if (a != talkTarget) visit.Walk.CancelPath();
        talkTarget = a;
        talkWalking = FlatDistance(visit.Hero.PositionCm, a.Pos) > TalkDistance(a);
        if (talkWalking) visit.Scene.RequestMoveTo(a.Pos);
        else SendSpeech(a);
    }

    /// <summary>Cancels the walk to an NPC.</summary>
    public void Stop()
    {
        talkTarget = null;
        talkWalking = false;
    }

    public void Forget(NetActor a)
    {
        if (talkTarget == a) Stop();
    }

    /// <summary>Ends all dealings with NPCs, without telling the server.</summary>
    public void Abort()
    {
        Stop();
        speechTarget = null;
        visit.Game.Npc.ClearDeal();
        visit.Sync.CloseNpcConfirm();
        visit.Sync.NpcWindowsClose?.Invoke();
    }

    /// <summary>Returns the NPC that was asked to talk, and forgets it.</summary>
    public NetActor? TakeAsked()
    {
        var asked = speechTarget;
        speechTarget = null;
        return asked;
    }

    /// <summary>Starts a talk with the NPC that has this number on the map.</summary>
    public bool TalkToNpc(int unique)
    {
        if (NpcByUnique(unique) is not { } a || visit.Life.Dead || InDeal) return false;
        visit.Selection.Select(a);
        Start(a);
        return true;
    }

    /// <summary>An NPC by its number on the map: the server's before the map's own.</summary>
    public NetActor? NpcByUnique(int unique)
    {
        visit.Statics.Refresh();
        return visit.Actors.All.Find(a => a.Kind == WorldObjectKind.Npc && a.UniqueIdx == unique)
            ?? visit.Statics.All.Find(a => a.UniqueIdx == unique);
    }

    /// <summary>An actor by its object id, the map's own NPCs included.</summary>
    public NetActor? FindNpc(uint id) => visit.Actors.Find(id) ?? visit.Statics.All.Find(a => a.Id == id);

    public void Step()
    {
        if (talkTarget is not { } npc || !talkWalking) return;
        if (FlatDistance(visit.Hero.PositionCm, npc.Pos) <= TalkDistance(npc))
        {
            talkWalking = false;
            SendSpeech(npc);
        }
        else if (visit.Scene.Mover is { IsMoving: false, IsSearching: false } && !visit.Walk.HasPendingPath)
        {
            Stop();
            if (!visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Walk)) visit.Say(Txt.NpcTooFar);
        }
    }

    private void SendSpeech(NetActor npc)
    {
        talkTarget = null;
        if (visit.Game.Npc.SpeechPending) return;
        visit.Walk.Stop();
        visit.Hero.Face(npc.Pos);
        if (npc.Id == SwapNpc.ObjectId) visit.Exchanger.Talk();
        else if (visit.Game.Npc.Speak(npc.Id, npc.UniqueIdx)) speechTarget = npc;
        else
        {
            visit.Say(GameLanguage.Fill(Txt.NpcNotAsked, NpcName(npc)));
            return;
        }
        npc.Npc?.Click();
    }

    public static string NpcName(NetActor npc) => npc.Actor is { DisplayName: { Length: > 0 } shown } ? shown : npc.Name;
}
