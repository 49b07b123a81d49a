/*
 * Looks up a linked item by its id among the items of all characters in the roster, and answers
 * with its wire form, rare record and option record, or with the reason for a refusal.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Describes the item that a chat link refers to, whichever character has it now.</summary>
public sealed class ItemLinkDesk(World world)
{
    private const uint Unknown = 1, TooOften = 2;
    private const long QuirksPause = 300; // ms

    /// <summary>
    /// One time for the whole desk, not one for each hero: in quirks mode, a request from any
    /// player makes all wait.
    /// </summary>
    private long nextAnswer;

    public void Open(Routes<Hero> routes) => routes.On<MSG_DWORD>(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_SYN, Describe);

    private void Describe(Hero hero, MSG_DWORD link)
    {
        if (world.Options.QuirksMode && world.Now < nextAnswer)
        {
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_NACK, TooOften);
            return;
        }
        // Also set when the item turns out to be unknown, but not by a request refused as too
        // early, so repeated asking doesn't prolong the wait.
        nextAnswer = world.Now + QuirksPause;
        if (world.Roster.All.SelectMany(one => one.Character.Items).FirstOrDefault(kept => kept.Id == link.dwData) is not { } item)
        {
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_NACK, Unknown);
            return;
        }
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_ACK, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U32(item.Id);
            item.ToWire().Write(w);
            item.RareRecord().Write(w);
            item.OptionRecord().Write(w);
        }));
    }
}
