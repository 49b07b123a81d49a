/*
 * Looks up a typed code in the ItemCodeList table, ignoring case and outer spaces, and gives the
 * item of the first matching row. The codes that a character has used are kept in a section of its
 * own record.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A code gives its item once to each character.</summary>
public sealed class CodeDesk(World world)
{
    private const int ItemColumn = 0, CountColumn = 1, CodeColumn = 2;
    private const uint Unknown = 1, UsedAlready = 2;

    public void Open(Routes<Hero> routes) => routes.On<NpcCodeSyn>(MP.ITEM, P.MP_ITEM_NPCCODE_SYN, Redeem);

    private void Redeem(Hero hero, NpcCodeSyn request)
    {
        var used = hero.Character.Sections.Of<UsedCodes>().Codes;
        foreach (var row in world.GameData.Rows("ItemCodeList"))
        {
            if (!row[CodeColumn].Equals(request.Name.Trim(), StringComparison.OrdinalIgnoreCase)) continue;
            var exchange = hero.Items.Exchange().Give(row.Int(ItemColumn), (uint)row.Int(CountColumn));
            if (used.Contains(row[CodeColumn])) Refuse(hero, UsedAlready);
            else if (!exchange.Commit()) hero.Reply(MP.ITEM, P.MP_ITEM_FULLINVEN_ALERT);
            else
            {
                // Noted only after the commit, so a full bag doesn't use up the code. The table's
                // spelling is stored, which makes "abc" and "ABC" count as the same code.
                used.Add(row[CodeColumn]);
                hero.Reply(MP.ITEM, P.MP_ITEM_NPCCODE_ACK);
                hero.Receive(exchange);
            }
            return;
        }
        Refuse(hero, Unknown);
    }

    private static void Refuse(Hero hero, uint why) =>
        hero.Reply(MP.ITEM, P.MP_ITEM_NPCCODE_NACK, why);

    private sealed class UsedCodes
    {
        public HashSet<string> Codes { get; init; } = [];
    }
}
