/*
 * Gives each actor on the map a name style, or a hidden one by default. NameStyles refills the
 * caller's dictionary, and StyleOf judges one actor by selection, pointer and options. Players go
 * to StyleOfPlayer, whose checks run from the strongest claim on a colour to the weakest, so
 * moving one changes which colour wins.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// Whose names are shown, and in which colour. The HUD asks once a frame, and draws them.
public sealed partial class WorldSync
{
    private const float NameDistance = 2000;    // cm: farther players are nameless, unless they are of some concern

    public static readonly Color NameDefault = Color.Bytes(230, 230, 230), NameSelected = Color.Bytes(255, 255, 0),
        NameParty = Color.Bytes(157, 204, 58), NameGuild = Color.Bytes(102, 153, 204),
        NamePk = Color.Bytes(255, 0, 0), NameWanted = Color.Bytes(234, 0, 255);

    /// <summary>Fills in everybody on the map, the hero too.</summary>
    public void NameStyles(Dictionary<ActorBase, NameStyle> into)
    {
        into.Clear();
        // Comes after the clear, so a world that isn't ready leaves no stale names behind.
        if (!Ready) return;
        if (HeroAvatar != null) into[HeroAvatar] = NameStyle.Shown(NameDefault);
        foreach (var a in list) into[a.Actor!] = StyleOf(a);
        foreach (var a in statics) into[a.Actor!] = StyleOf(a);
    }

    public NameStyle StyleOf(NetActor a)
    {
        var chosen = a == selected;
        // An actor both selected and under the pointer counts as selected only.
        var pointed = a == hovered && !chosen;
        if (a.Kind == WorldObjectKind.Player) return StyleOfPlayer(a, chosen, pointed);
        if (HiddenByOption(a)) return default;
        if (a.Kind == WorldObjectKind.Pet ? !PetNamesVisible : !a.Living) return default;
        if (chosen) return NameStyle.Shown(a.Kind == WorldObjectKind.Pet ? NameParty : NameSelected);
        return pointed ? NameStyle.Shown(NameDefault) : default;
    }

    private NameStyle StyleOfPlayer(NetActor a, bool chosen, bool pointed)
    {
        var c = a.Obj?.Character?.TotalInfo;
        if (c is { bVisible: false }) return default;
        // Field enemies are red even while selected. The call accepts a missing record, which is
        // no enemy.
        if (IsFieldEnemy(c)) return NameStyle.Shown(NamePk);
        if (chosen) return NameStyle.Shown(NameSelected);
        var (wanted, pk, party) = (game!.Wanted.IsChrIdInList(a.Id), c?.bPKMode == true, IsPartyMember(a.Id));
        var guild = c != null && c.MunpaID != 0 && c.MunpaID == session?.Hero?.ChrTotalInfo.MunpaID;
        var known = wanted || pk || NameOptions.Others || party && NameOptions.Party;
        // Gives a pointed stranger a name beyond the distance limit. A guildmate with the guild
        // option on goes on to the guild colour.
        if (!known && pointed && !(guild && NameOptions.Guild)) return NameStyle.Shown(NameDefault);
        if (wanted) return NameStyle.Shown(NameWanted);
        if (pk) return NameStyle.Shown(NamePk);
        if (party && (AllNameShow || NameOptions.Party)) return NameStyle.Shown(NameParty);
        if (guild && (AllNameShow || NameOptions.Guild)) return NameStyle.Shown(NameGuild);
        // From here on only players without a special colour remain, and the distance check
        // applies to them alone.
        if (!AllNameShow && !NameOptions.Others) return default;
        return FlatDistanceSquared(a.Pos, HeroPositionCm) <= NameDistance * NameDistance ? NameStyle.Shown(NameDefault) : default;
    }
}
