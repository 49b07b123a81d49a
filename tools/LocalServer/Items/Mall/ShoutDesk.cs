using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A horn carries a line to everybody in the world.</summary>
public sealed class ShoutDesk(World world)
{
    public void Open(Routes<Hero> routes) => routes.On<ShoutRequest>(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_SYN, Shout);

    private void Shout(Hero hero, ShoutRequest wish)
    {
        int kind = ItemIds.ShoutKind(wish.ItemId);
        if (kind < 0 || wish.Text.Length == 0 || Portrait.Looks(hero).bForbidChat || hero.Good(wish.Position, wish.ItemId) is not { } horn)
        {
            hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_SHOUT_NACK, new MSGBASE(hero.Id));
            return;
        }
        hero.Use(horn);
        var line = new SHOUTBASE { CharacterIdx = hero.Id, Msg = $"[{hero.Character.Name}]: {wish.Text}", ItemType = (uint)kind };
        foreach (var listener in world.Heroes) listener.Send(MP.CHAT, P.MP_CHAT_SHOUT_SENDALL, new SEND_SHOUTBASE { ShoutMsg = [line] });
    }
}
