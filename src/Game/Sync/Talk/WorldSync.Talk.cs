using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

// To somebody of the town: first the way there, then the question whether he has time. What he answers is in the file beside.
public sealed partial class WorldSync
{
    private const float NpcTalkDistanceCm = 700, SymbolTalkDistanceCm = 350;
    private const int JobSymbol = 11;
    private const int Hidden = 1329;        // message: not while the hero is hidden

    private NetActor? talkTarget;
    private bool talkWalking;

    /// <summary>Asked, and not answered yet.</summary>
    private NetActor? speechTarget;

    /// <summary>The hero is busy with an NPC.</summary>
    public bool InDeal => game?.Npc.Deal == true;

    public bool TalkBusy => talkTarget != null || speechTarget != null || game?.Npc.SpeechPending == true;

    /// <summary>By his own art, nobody sees him.</summary>
    public bool HeroHidden => game?.Skills.SpecialState[Hiding] == true;

    /// <summary>Closer than this one can talk to somebody, in cm.</summary>
    public static float TalkDistance(NetActor a) => a.Npc?.JobKind == JobSymbol ? SymbolTalkDistanceCm : NpcTalkDistanceCm;

    public void StartTalk(NetActor? a)
    {
        if (a == null || HeroDead || game == null || InDeal) return;
        if (HeroHidden)
        {
            hud?.AddSystemMessage(Msg(Hidden, Txt.SkillHidden));
            return;
        }
        if (ManualRest && !SetManualRest(false)) return;
        DropAttackTarget();
        talkTarget = a;
        talkWalking = FlatDistance(HeroPositionCm, a.Pos) > TalkDistance(a);
        if (talkWalking) scene?.RequestMoveTo(a.Pos);
        else SendSpeech(a);
    }

    /// <summary>Whoever stands on this map under this number is talked to.</summary>
    public bool TalkToNpc(int unique)
    {
        if (NpcByUnique(unique) is not { } a || HeroDead || InDeal) return false;
        Select(a);
        StartTalk(a);
        return true;
    }

    public bool NpcPosition(int unique, out Vector3 cm)
    {
        var a = NpcByUnique(unique);
        cm = a?.Pos ?? default;
        return a != null;
    }

    /// <summary>An NPC by its number on the map: the server's before the map's own.</summary>
    public NetActor? NpcByUnique(int unique)
    {
        RefreshStatics();
        return list.Find(a => a.Kind == WorldObjectKind.Npc && a.UniqueIdx == unique) ?? statics.Find(a => a.UniqueIdx == unique);
    }

    /// <summary>Anybody by his object number, the map's own people too.</summary>
    private NetActor? FindNpc(uint id) => Find(id) ?? statics.Find(a => a.Id == id);

    private void TalkProcess()
    {
        if (talkTarget is not { } npc || !talkWalking) return;
        if (FlatDistance(HeroPositionCm, npc.Pos) <= TalkDistance(npc))
        {
            talkWalking = false;
            SendSpeech(npc);
        }
        else if (scene!.Mover is { IsMoving: false, IsSearching: false })
        {
            (talkWalking, talkTarget) = (false, null);
            Say(Txt.NpcTooFar);
        }
    }

    private void SendSpeech(NetActor npc)
    {
        talkTarget = null;
        if (game!.Npc.SpeechPending) return;
        HeroMoveStop();
        FaceHeroTo(npc.Pos);
        if (!game.Npc.Speak(npc.Id, npc.UniqueIdx))
        {
            Say(string.Format(Txt.NpcNotAsked, NpcName(npc)));
            return;
        }
        speechTarget = npc;
        npc.Npc?.Click();
    }

    /// <summary>Turns the hero on the spot.</summary>
    private void FaceHeroTo(Vector3 cm)
    {
        var hero = HeroPositionCm;
        if (FlatDistanceSquared(hero, cm) > 1) scene?.SetHeroPosition(hero, GameAngle.FromDirection(cm.X - hero.X, cm.Z - hero.Z));
    }

    private static string NpcName(NetActor npc) => npc.Actor is { DisplayName: { Length: > 0 } shown } ? shown : npc.Name;
}
