/*
 * Changes gear on request: adds sockets, fills them with gems, and sets or clears the lock. Each
 * handler finds gear and tool by the position and kind that the client names, then refuses, or
 * lists the tool in the hero's Owed set and commits the change through an exchange. The client's
 * later use of an owed item takes its id out of Owed; until then Tool returns null, which blocks
 * all three handlers.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Punches sockets, sets gems, locks and unlocks. Clients use up tool and gems after the answer, by ordinary uses:
/// until then they are listed in Owed, further requests are refused, and a hero who leaves loses them.
/// </summary>
public sealed class StoneDesk(World world)
{
    /// <summary>
    /// ToolBroke answers a punch that failed by chance and still costs the tool; Refused means that
    /// nothing was changed or owed.
    /// </summary>
    private const uint ToolBroke = 0, Refused = 1; // results of a refusal

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_STONE_DK_SYN, Punch);
        routes.On<Inlay>(MP.ITEM, P.MP_ITEM_STONE_XQ_SYN, SetGems);
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_LOCKEX_SYN, (hero, request) => Lock(hero, request, locks: true));
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_UNLOCKEX_SYN, (hero, request) => Lock(hero, request, locks: false));
        world.Uses.On(kind => ItemIds.IsStoneTool(kind.Idx) || IsGem(kind.Idx), use =>
        {
            // Remove is true only for an id that is still owed, so a tool or gem can't be used
            // without a granted request, nor pay twice.
            if (use.Hero.Items.Owed.Remove(use.Item.Id)) use.Accept();
            else use.Refuse();
        });
        world.Events.Leaving += hero =>
        {
            // Copied to an array before Owed is cleared, because the filter reads Owed and would
            // find nothing afterwards.
            Item[] unpaid = [.. hero.Items.All.Where(item => hero.Items.Owed.Contains(item.Id))];
            hero.Items.Owed.Clear();
            foreach (var item in unpaid) hero.Spend(item);
        };
    }

    /// <summary>
    /// In the request, dwData1 and dwData2 are the gear's kind and position, dwData3 and dwData4
    /// the tool's.
    /// </summary>
    private void Punch(Hero hero, MSG_DWORD4 request)
    {
        var gear = Target(hero, request.dwData2, request.dwData1);
        var tool = Tool(hero, request.dwData4, request.dwData3);
        // Gear without sockets passes the last test, since comparing a null length gives false.
        if (tool == null || !ItemIds.IsPunch(tool.Kind) || !TakesSockets(hero, gear) || gear!.Sockets?.Length >= Item.MostSockets)
        {
            Refuse(hero, P.MP_ITEM_STONE_DK_NACK, request, Refused);
            return;
        }
        // Owed before the roll, so the tool is lost whether or not the punch succeeds.
        hero.Items.Owed.Add(tool.Id);
        // ItemGrade is the chance of success in percent: with 30, the tool breaks with a chance of
        // 0.7.
        if (world.Chance.Hits(1 - hero.KindOf(tool)!.ItemGrade / 100.0)) Refuse(hero, P.MP_ITEM_STONE_DK_NACK, request, ToolBroke);
        else Finish(hero, P.MP_ITEM_STONE_DK_ACK, gear with { Sockets = [.. gear.Sockets ?? [], Item.EmptySocket] });
    }

    private static void SetGems(Hero hero, Inlay request)
    {
        var gear = Target(hero, request.TargetPos, request.TargetIdx);
        var tool = Tool(hero, request.ToolPos, request.ToolIdx);
        // An empty result from Gems is refused too, so a request that changes no socket costs no
        // tool.
        if (tool?.Kind != ItemIds.InlayTool || gear?.Sockets is not { } before || Gems(hero, request, before) is not { Count: > 0 } gems)
        {
            hero.Send(MP.ITEM, P.MP_ITEM_STONE_XQ_NACK, new RawBody(body =>
            {
                uint[] values = [hero.Id, Refused, request.ToolIdx, (uint)request.ToolPos, request.TargetIdx, 0, (uint)request.TargetPos];
                foreach (var value in values) body.U32(value);
            }));
            return;
        }
        hero.Items.Owed.UnionWith([tool.Id, .. gems.Values.Select(gem => gem.Id)]);
        // Sockets without a new gem keep their value: [A, empty, B] with gem G for index 1 becomes
        // [A, G, B].
        uint[] sockets = [.. before.Select((old, i) => gems.GetValueOrDefault(i)?.Kind ?? old)];
        Finish(hero, P.MP_ITEM_STONE_XQ_ACK, gear with { Sockets = sockets });
    }

    /// <summary>The new gems by their sockets; null when one of them isn't there.</summary>
    private static Dictionary<int, Item>? Gems(Hero hero, Inlay request, uint[] sockets)
    {
        var gems = new Dictionary<int, Item>();
        for (var i = 0; i < sockets.Length; i++)
        {
            // A socket stays as it is when the request repeats its value and gives no gem
            // position. The same kind with a position other than 0 counts as a new gem.
            if (request.Values[i] == sockets[i] && request.GemPos[i] == 0) continue;
            // ContainsValue keeps one gem from filling two sockets.
            if (hero.Items.InBag(request.GemPos[i], request.Values[i]) is not { } gem || !IsGem(gem.Kind) || gems.ContainsValue(gem))
                return null;
            gems.Add(i, gem);
        }
        return gems;
    }

    private static void Lock(Hero hero, MSG_DWORD4 request, bool locks)
    {
        var item = Target(hero, request.dwData2, request.dwData1);
        var tool = Tool(hero, request.dwData4, request.dwData3);
        // Each direction needs its own stone, and an item already in the wanted state is refused,
        // so no stone is wasted.
        if (tool?.Kind != (locks ? ItemIds.LockStone : ItemIds.UnlockStone)
            || hero.KindOf(item) is not { } kind || ItemRules.IsStackable(kind) || item!.Locked == locks)
        {
            Refuse(hero, locks ? P.MP_ITEM_LOCKEX_NACK : P.MP_ITEM_UNLOCKEX_NACK, request, Refused);
            return;
        }
        hero.Items.Owed.Add(tool.Id);
        hero.Items.Exchange().Replace(item with { Locked = locks }).Commit();
        var answer = new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = item.Id, dwData2 = item.Position };
        hero.Send(MP.ITEM, locks ? P.MP_ITEM_LOCKEX_ACK : P.MP_ITEM_UNLOCKEX_ACK, answer);
    }

    private static void Finish(Hero hero, int protocol, Item gear)
    {
        hero.Items.Exchange().Replace(gear).Commit();
        hero.Send(MP.ITEM, protocol, new SocketsChanged
        {
            dwObjectID = hero.Id,
            TargetIdx = gear.Kind,
            TargetDbIdx = gear.Id,
            TargetPos = gear.Position,
            Stones = gear.StoneRecord(),
        });
    }

    // The request itself, with the result in place of the target's kind.
    private static void Refuse(Hero hero, int protocol, MSG_DWORD4 request, uint result)
    {
        request.dwObjectID = hero.Id;
        request.dwData1 = result;
        hero.Send(MP.ITEM, protocol, request);
    }

    private static Item? Target(Hero hero, long position, long kind) =>
        hero.Items.At(position, kind) is { } item && (Slots.Bag.Has(item.Position) || Slots.MallBag.Has(item.Position)) ? item : null;

    /// <summary>
    /// Only owed ids whose items the hero still has count here, so an item that is gone can't block
    /// the desk.
    /// </summary>
    private static Item? Tool(Hero hero, long position, long kind) =>
        hero.Dead || hero.Items.All.Any(item => hero.Items.Owed.Contains(item.Id)) ? null : hero.Items.InBag(position, kind);

    /// <summary>
    /// The range follows the order of the ItemKind values: a kind placed between Dress and Bracelet
    /// would take sockets too.
    /// </summary>
    private static bool TakesSockets(Hero hero, Item? gear) =>
        hero.KindOf(gear)?.Kind is ItemKind.Weapon or (>= ItemKind.Dress and <= ItemKind.Bracelet);

    private static bool IsGem(int kind) => kind is >= ItemIds.FirstGem and <= ItemIds.LastGem;
}
