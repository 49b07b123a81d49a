using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>What players wear, and whether they are visible. A player whose gender changes gets a new avatar.</summary>
internal sealed class PlayerLooks(Visit visit)
{
    /// <summary>Dresses a player from the server's record.</summary>
    /// <param name="shop">Costumes, which are worn over the rest unless the player hides them.</param>
    public static void ApplyWorldLook(PlayerAvatar avatar, CHARACTER_TOTALINFO c, SHOPITEMOPTION? shop)
    {
        var (width, height) = (c.Width > 0 ? c.Width : 1, c.Height > 0 ? c.Height : 1);
        avatar.Node.Scale = new Vector3(width, height, width);
        var worn = Array.ConvertAll(c.WearedItemIdx, item => (int)item);
        if (shop == null || c.bNoAvatarView)
        {
            avatar.SetLookFromItems(worn, c.HairType, c.FaceType, null);
            return;
        }
        var skin = shop.wSkinItem;
        (int, int)[] covers = [(0, skin[1]), (1, skin[3]), (2, skin[4]), (3, skin[6]), (2, shop.Avatar[6]), (3, shop.Avatar[9])];
        foreach (var (place, item) in covers)
            if (item != 0) worn[place] = item;
        avatar.SetLookFromItems([.. worn, skin[0], skin[5]], c.HairType, c.FaceType, shop.Avatar);
    }

    public void RefreshHeroLook()
    {
        if (visit.Session.Hero is not { } hero) return;
        visit.Sync.HeroLookChanges++;
        visit.Hud?.SetHero(visit.Session.HeroName, visit.Session.Level); // a ticket may have changed the hero's name
        var c = hero.ChrTotalInfo;
        if (visit.Hero.Avatar is not { } old) return;

        var rebuilt = old.Woman != (c.Gender == ActorSpawner.WomanGender);
        if (rebuilt) visit.Hero.Replace(Remake(old, visit.Session.HeroId, visit.Scene.Node));
        visit.Hero.Avatar.DisplayName = visit.Session.HeroName;
        ApplyWorldLook(visit.Hero.Avatar, c, hero.ShopItemOption);
        visit.Auras.Show(visit.Session.HeroId, c, rebuilt);
    }

    /// <summary>Shows an item on the hero's back. Only the avatar changes: the hero's record is restored afterwards.</summary>
    public void TestHeroWings(ushort item)
    {
        const int Back = 7; // among the costumes
        if (visit.Session.Hero is not { ChrTotalInfo: var c, ShopItemOption: var shop } || visit.Hero.Avatar is not { } avatar) return;
        var worn = shop.Avatar[Back];
        var hidden = c.bNoAvatarView;
        if (item != 0)
        {
            shop.Avatar[Back] = item;
            c.bNoAvatarView = false;
        }
        ApplyWorldLook(avatar, c, shop);
        shop.Avatar[Back] = worn;
        c.bNoAvatarView = hidden;
    }

    /// <returns>False when there is no player with this id on the map.</returns>
    public bool RefreshPlayerLook(uint id)
    {
        if (visit.Actors.Find(id) is not { Player: { } old, Obj.Character: { } c } a) return false;
        var rebuilt = old.Woman != (c.TotalInfo.Gender == ActorSpawner.WomanGender);
        if (rebuilt)
        {
            a.Actor = a.Player = Remake(old, id, visit.ActorRoot);
            a.Player.LightfootGrade = c.MoveInfo.KyungGongIdx;
        }
        ApplyWorldLook(a.Player!, c.TotalInfo, c.ShopItemOption);
        visit.Auras.Show(id, c.TotalInfo, rebuilt);
        visit.Sync.PlayerLookChanges++;
        return true;
    }

    public void RefreshAllLooks()
    {
        RefreshHeroLook();
        foreach (var a in visit.Actors.All) RefreshPlayerLook(a.Id);
    }

    /// <summary>Replaces an avatar with one of the other gender, with the same name, place and titan.</summary>
    private PlayerAvatar Remake(PlayerAvatar old, uint id, Node? parent)
    {
        old.SetTitan(null);     // a name stands higher over a titan
        var avatar = ActorFactory.SpawnPlayer(!old.Woman, parent);
        avatar.Node.Name = old.Node.Name;
        avatar.PositionCm = old.PositionCm;
        avatar.AngleDeg = old.AngleDeg;
        avatar.DisplayName = old.DisplayName;
        avatar.LabelHeightM = old.LabelHeightM;
        avatar.ShowLabel = old.ShowLabel;
        old.ShowLabel = false;
        old.Node.Destroy();
        if (visit.Titans.LookOf(id) is { } titan) avatar.SetTitan(titan);
        return avatar;
    }

    /// <summary>A game master hides or shows a player, or all NPCs with one unique number.</summary>
    public void OnGmVisibility(bool npc, uint id, bool show)
    {
        if (!npc && id == visit.Session.HeroId)
        {
            if (visit.Hero.Avatar != null) visit.Hero.Avatar.Node.Active = show;
            return;
        }
        foreach (var a in visit.Actors.All)
        {
            var meant = npc ? a.Kind == WorldObjectKind.Npc && a.UniqueIdx == id : a.Kind == WorldObjectKind.Player && a.Id == id;
            if (!meant || a.Actor == null) continue;
            a.Actor.Node.Active = show;
            if (!show && a == visit.Selection.Selected) visit.Selection.Select(null);
        }
    }

    public void CheatHeroVisible(bool show) => OnGmVisibility(npc: false, visit.Session.HeroId, show);

    /// <summary>A player draws their weapon, or puts it away.</summary>
    public void OnStance(uint id, bool peace)
    {
        var own = id == visit.Session.HeroId;
        if ((own ? visit.Session.Hero?.ChrTotalInfo : visit.Session.Find(id)?.Character?.TotalInfo) is not { } c) return;
        c.bPeace = peace;
        (own ? visit.Hero.Avatar : visit.Actors.Find(id)?.Player)?.SetBattle(!peace);
    }
}
