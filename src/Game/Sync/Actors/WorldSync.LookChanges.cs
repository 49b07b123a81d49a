/*
 * Re-dresses avatars that are already on the map from the session's current records. The hero is
 * reached through HeroAvatar and other players through Find, but both routes then run alike:
 * compare the avatar's Woman flag with the record's gender, let Remake swap the figure if they
 * differ, then apply clothes and item effects. The clothes go on last because a remade figure
 * starts without them.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// Somebody changes his clothes, or even his sex: then another figure takes the place of his old one.
public sealed partial class WorldSync
{
    public int HeroLookChanges { get; private set; }

    public int PlayerLookChanges { get; private set; }

    public void RefreshHeroLook()
    {
        if (session?.Hero is not { } hero) return;
        // Counted before the avatar is looked up, so a refresh with no hero figure counts too.
        HeroLookChanges++;
        var c = hero.ChrTotalInfo;
        if (HeroAvatar is not { } old) return;

        var rebuilt = old.Woman != (c.Gender == WomanGender);
        if (rebuilt)
        {
            var avatar = HeroAvatar = Remake(old, scene!.Node);
            // Remake copies only name, place and label, so the grade has to be set again.
            avatar.LightfootGrade = SelectedLightfoot;
            avatar.Ready += _ => avatar.Animator?.AlwaysUpdate = true;
            scene.ReplaceHeroActor(avatar);
        }
        HeroAvatar.DisplayName = session.HeroName;
        ApplyWorldLook(HeroAvatar, c, hero.ShopItemOption);
        SetItemFx(session.HeroId, c, rebuilt);
    }

    /// <returns>False for somebody who isn't there, or is no player.</returns>
    public bool RefreshPlayerLook(uint id)
    {
        if (Find(id) is not { Player: { } old, Obj.Character: { } c } a) return false;
        var rebuilt = old.Woman != (c.TotalInfo.Gender == WomanGender);
        if (rebuilt)
        {
            // Both references must move to the new figure, since Remake has destroyed the old
            // one's node.
            a.Actor = a.Player = Remake(old, actorRoot);
            a.Player.LightfootGrade = c.MoveInfo.KyungGongIdx;
            if (LookOf(id) is { } titan) a.Player.SetTitan(titan);
        }
        ApplyWorldLook(a.Player!, c.TotalInfo, c.ShopItemOption);
        SetItemFx(id, c.TotalInfo, rebuilt);
        PlayerLookChanges++;
        return true;
    }

    public void RefreshAllLooks()
    {
        RefreshHeroLook();
        // Ids of monsters, NPCs and pets are passed too, and simply return false.
        foreach (var id in actors.Keys.ToArray()) RefreshPlayerLook(id);
    }

    /// <summary>Puts a figure of the other sex in somebody's place, with his name.</summary>
    private static PlayerAvatar Remake(PlayerAvatar old, Node? parent)
    {
        var avatar = ActorFactory.SpawnPlayer(!old.Woman, parent);
        avatar.Node.Name = old.Node.Name;
        (avatar.PositionCm, avatar.AngleDeg) = (old.PositionCm, old.AngleDeg);
        (avatar.DisplayName, avatar.LabelHeightM, avatar.ShowLabel) = (old.DisplayName, old.LabelHeightM, old.ShowLabel);
        old.ShowLabel = false;
        old.Node.Destroy();
        return avatar;
    }
}
