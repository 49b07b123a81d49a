/*
 * Works out whether each actor's name is shown and in which colour. Fill rebuilds the caller's
 * dictionary from the hero, the moving actors and the statics, calling StyleOf for all but the
 * hero. StyleOf passes players on to StyleOfPlayer, where the first matching rule wins, so the
 * order of the checks is the priority of the colours. A default NameStyle is a hidden name.
 */
using VQ.Actors;
using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Whose names are shown, and in which colour. The HUD asks once a frame, and draws them.</summary>
internal sealed class NameColors(Visit visit)
{
    private const float NameDistance = 2000;    // cm: beyond it, only names in a special colour are shown

    public static readonly Color NameDefault = Color.Bytes(230, 230, 230), NameSelected = Color.Bytes(255, 255, 0),
        NameParty = Color.Bytes(157, 204, 58), NameGuild = Color.Bytes(102, 153, 204),
        NamePk = Color.Bytes(255, 0, 0), NameWanted = Color.Bytes(234, 0, 255);

    /// <summary>Fills in everybody on the map, the hero too.</summary>
    public void Fill(Dictionary<ActorBase, NameStyle> into)
    {
        into.Clear();
        if (visit.Hero.Avatar != null) into[visit.Hero.Avatar] = NameStyle.Shown(NameDefault);
        foreach (var a in visit.Actors.All) into[a.Actor!] = StyleOf(a);
        foreach (var a in visit.Statics.All) into[a.Actor!] = StyleOf(a);
    }

    public NameStyle StyleOf(NetActor a)
    {
        var chosen = a == visit.Selection.Selected;
        var pointed = a == visit.Picking.Hovered && !chosen;
        if (a.Kind == WorldObjectKind.Player) return StyleOfPlayer(a, chosen, pointed);
        if (visit.Hiding.Hidden(a)) return default;
        // Pets depend on the option alone, while other actors must be living to be named.
        if (a.Kind == WorldObjectKind.Pet ? !visit.Sync.PetNamesVisible : !a.Living) return default;
        if (chosen) return NameStyle.Shown(a.Kind == WorldObjectKind.Pet ? NameParty : NameSelected);
        return pointed ? NameStyle.Shown(NameDefault) : default;
    }

    private NameStyle StyleOfPlayer(NetActor a, bool chosen, bool pointed)
    {
        var c = a.Obj?.Character?.TotalInfo;
        if (c is { bVisible: false }) return default;
        // Comes before the selection check, so a war enemy stays red even when selected.
        if (visit.Game.FieldWar.IsEnemy(a.Id)) return NameStyle.Shown(NamePk);
        if (chosen) return NameStyle.Shown(NameSelected);
        var wanted = visit.Game.Wanted.IsChrIdInList(a.Id);
        var pk = c?.bPKMode == true;
        var party = visit.Enemies.IsPartyMember(a.Id);
        var guild = c != null && c.MunpaID != 0 && c.MunpaID == visit.Session.Hero?.ChrTotalInfo.MunpaID;
        var known = wanted || pk || NameOptions.Others || party && NameOptions.Party;
        // A pointed player is named at any distance. One whose guild or party option is on falls
        // through to that colour instead.
        if (!known && pointed && !(guild && NameOptions.Guild)) return NameStyle.Shown(NameDefault);
        if (wanted) return NameStyle.Shown(NameWanted);
        if (pk) return NameStyle.Shown(NamePk);
        if (party && (visit.Picking.AllNameShow || NameOptions.Party)) return NameStyle.Shown(NameParty);
        if (guild && (visit.Picking.AllNameShow || NameOptions.Guild)) return NameStyle.Shown(NameGuild);
        if (!visit.Picking.AllNameShow && !NameOptions.Others) return default;
        // Compares squares to spare a root: 2000 cm becomes 4,000,000.
        return FlatDistanceSquared(a.Pos, visit.Hero.PositionCm) <= NameDistance * NameDistance ? NameStyle.Shown(NameDefault) : default;
    }
}
