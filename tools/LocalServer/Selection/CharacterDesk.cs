/*
 * Serves the character screen: the list, the name check, making and deleting. Make and Delete
 * change the account in memory, wait for the book to be saved, and take the change back if that
 * fails, so the client hears of success only once it is stored.
 */
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Makes and deletes characters, and checks their names.</summary>
public sealed class CharacterDesk(World world)
{
    // What the refusals of a name and of a deletion say; clients only pass the numbers on.
    private const ushort BadName = 1, TakenName = 2;
    private const uint NotYours = 1, NotSaved = 2, InGuild = 3;

    private readonly AccountBook book = world.Book;

    public void Open(Routes<Player> selection)
    {
        selection.On<MSGBASE>(MP.USERCONN, P.MP_USERCONN_DIRECTCHARACTERLIST_SYN, (player, _) => CharacterList.Send(player));
        selection.On<MSG_NAME>(MP.USERCONN, P.MP_USERCONN_CHARACTER_NAMECHECK_SYN, CheckName);
        selection.On<CHARACTERMAKEINFO>(MP.USERCONN, P.MP_USERCONN_CHARACTER_MAKE_SYN, Make);
        selection.On<MSG_DWORD>(MP.USERCONN, P.MP_USERCONN_CHARACTER_REMOVE_SYN, Delete);
    }

    private void CheckName(Player player, MSG_NAME request)
    {
        // The order matters for the answer: a malformed name is reported as bad without being
        // looked up. A good answer reserves nothing, which is why Make checks the name again.
        var fault = !CharacterRules.IsName(request.Name) ? BadName : book.HasCharacter(request.Name) ? TakenName : (ushort)0;
        if (fault == 0) player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_NAMECHECK_ACK, new MSGBASE());
        else player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_NAMECHECK_NACK, new MSG_WORD { wData = fault });
    }

    private async Task Make(Player player, CHARACTERMAKEINFO request)
    {
        var characters = player.Account.Characters;
        if (characters.Count < Account.MaxCharacters && CharacterRules.IsName(request.Name) && CharacterRules.IsOffered(request)
            && !book.HasCharacter(request.Name))
        {
            var character = Beginner.Make(book.NewId(), request, FreeSlot(characters), world);
            // Handlers run before the save, so what they change on the character is stored with
            // it.
            world.Events.OnCreated(player.Account, character);
            characters.Add(character);
            if (await book.Save())
            {
                Log.Info($"[server] {player.Account.Name} made {character.Name}");
                CharacterList.Send(player);
                return;
            }
            characters.Remove(character);
        }
        player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_MAKE_NACK, new MSGBASE());
    }

    private async Task Delete(Player player, MSG_DWORD request)
    {
        var characters = player.Account.Characters;
        var index = characters.FindIndex(c => c.Id == request.dwData);
        // The search covers only the player's own characters, so another account's id ends as
        // NotYours. A member of a guild can't be deleted.
        if (index < 0 || GuildBook.Of(world).GuildOf(request.dwData) != null)
        {
            Refuse(index < 0 ? NotYours : InGuild);
            return;
        }
        var character = characters[index];
        characters.RemoveAt(index);
        if (await book.Save())
        {
            // The journey may have been granted to the deleted character, and would still lead it
            // into the world.
            player.Journey = null;
            world.Events.OnDeleted(character);
            Log.Info($"[server] {player.Account.Name} deleted {character.Name}");
            player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_REMOVE_ACK, new MSGBASE());
            return;
        }
        // Back at its old index, so that the list keeps its order.
        characters.Insert(index, character);
        Refuse(NotSaved);

        void Refuse(uint why) => player.Peer.Send(MP.USERCONN, P.MP_USERCONN_CHARACTER_REMOVE_NACK, new MSG_DWORD { dwData = why });
    }

    private static byte FreeSlot(List<Character> characters)
    {
        // Takes the lowest free slot, since deletions leave gaps: with 0 and 2 in use it gives 1.
        // The count of characters would give 2, which is taken.
        byte slot = 0;
        while (characters.Exists(c => c.Slot == slot)) slot++;
        return slot;
    }
}
