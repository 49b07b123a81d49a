using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

// What players wear.
public sealed partial class WorldSync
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
        foreach (var (place, item) in new[] { (0, skin[1]), (1, skin[3]), (2, skin[4]), (3, skin[6]), (2, shop.Avatar[6]), (3, shop.Avatar[9]) })
            if (item != 0) worn[place] = item;
        avatar.SetLookFromItems([.. worn, skin[0], skin[5]], c.HairType, c.FaceType, shop.Avatar);
    }
}
