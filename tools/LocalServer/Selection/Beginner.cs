/*
 * Builds a character from the client's creation request, with the full life and mana of level 1,
 * at the start of the atlas's first map. It neither checks the request nor adds the result to an
 * account: CharacterDesk.Make does the one before the call and the other after it.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What every new character starts with.</summary>
public static class Beginner
{
    // Kind, slot in the bag, count: potions and two books.
    private static readonly (ushort Kind, ushort Position, uint Count)[] bag = [(8000, 0, 20), (9601, 60, 0), (10100, 64, 0)];

    public static Character Make(uint id, CHARACTERMAKEINFO request, byte slot, World world)
    {
        var home = world.Atlas.First;
        var newId = world.Book.NewId;
        var character = new Character
        {
            Id = id,
            Name = request.Name,
            Slot = slot,
            Gender = request.SexType,
            Hair = request.HairType,
            Face = request.FaceType,
            Life = Growth.MaxLife(1),
            Mana = Growth.MaxMana(1),
            Money = 1000,
            Gold = 50,
        };
        character.StandOn(home.Number, home.Start.ToWire());
        foreach (var (kind, position, count) in bag) character.Items.Add(new(newId(), kind, position, count));
        // The index in the request decides the wear slot: index 1 goes to TP_WEAR_START + 1. Kind
        // 0 means that nothing is worn there.
        for (var i = 0; i < request.WearedItemIdx.Length; i++)
        {
            var worn = request.WearedItemIdx[i];
            if (worn != 0) character.Items.Add(new(newId(), worn, (ushort)(ProtoConst.TP_WEAR_START + i), 0));
        }
        return character;
    }
}
