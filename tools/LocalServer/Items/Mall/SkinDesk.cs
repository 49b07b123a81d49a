/*
 * Keeps one array of skins for each character, with an item kind for each appearance slot and 0
 * for none. Select takes a skin from a catalogue and Set takes a whole array of kinds that the
 * hero owns. Both only build a new array or return null, and Answer stores the result and tells
 * everybody, or refuses. The two record events put the stored skins into the records that describe
 * the hero.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A skin lets a piece of gear look like another: one that the hero owns, or one from a catalogue.</summary>
public sealed class SkinDesk(World world)
{
    private const int SelectionLength = 121;
    private const int PlainCatalogue = 265, CostumeCatalogue = 266; // kinds of items
    private const int LevelColumn = 2, ItemColumn = 3;
    private const uint NoSuchItem = 1;

    public void Open(Routes<Hero> routes)
    {
        routes.OnPacket(MP.ITEMEXT, P.MP_ITEMEXT_SKINITEM_SELECT_SYN, (hero, packet) =>
        {
            // Two requests share the protocol; only their lengths tell them apart.
            var selects = packet.Length == SelectionLength;
            Answer(hero, selects ? Select(hero, packet.Read(new MSG_DWORD2())) : Set(hero, packet.Read(new SkinSlots())));
        });
        world.Events.FillingHeroRecord += (hero, record) => record.ShopItemOption.wSkinItem = Of(hero).Skins;
        world.Events.FillingCharacterRecord += (hero, record) => record.ShopItemOption.wSkinItem = Of(hero).Skins;
    }

    private static Looks Of(Hero hero) => hero.Character.Sections.Of<Looks>();

    /// <param name="skins">Null refuses.</param>
    private static void Answer(Hero hero, ushort[]? skins)
    {
        if (skins == null)
        {
            hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_SKINITEM_SELECT_NACK, new MSG_DWORD3 { dwObjectID = hero.Id, dwData1 = NoSuchItem });
            return;
        }
        Of(hero).Skins = skins;
        hero.TellAll(MP.ITEMEXT, P.MP_ITEMEXT_SKINITEM_SELECT_ACK, new SkinsChanged { dwObjectID = hero.Id, Items = skins });
    }

    // Row 0 removes all skins.
    private ushort[]? Select(Hero hero, MSG_DWORD2 request)
    {
        var number = request.dwData1;
        var catalogue = request.dwData2;
        if (catalogue is not (PlainCatalogue or CostumeCatalogue)) return null;
        // The hero must carry an unsealed good of the catalogue's kind. It is only looked for
        // here, not used up.
        if (!hero.Items.In(Slots.MallBag).Any(item => !item.Sealed && hero.KindOf(item)?.Kind == catalogue)) return null;
        if (number == 0) return new ushort[ProtoConst.eSkinItem_Max];

        var plain = catalogue == PlainCatalogue;
        if (world.GameData.Row(plain ? "SkinSelectItemList" : "CostumeSkinItemList", number) is not { } row) return null;
        var kind = row.Int(ItemColumn);
        // Plain skins ask for a level from the row, while costumes ask whether they suit the hero.
        var may = plain ? hero.Level >= row.Int(LevelColumn) : CostumeDesk.Suits(hero, kind);
        if (!may || Slot(kind) < 0) return null;
        // Works on a copy, so the stored array stays as it is until Answer replaces it.
        ushort[] skins = [.. Of(hero).Skins];
        skins[Slot(kind)] = (ushort)kind;
        return skins;
    }

    private ushort[]? Set(Hero hero, SkinSlots request)
    {
        foreach (var (slot, kind) in request.Items.Index())
        {
            // Empty and unchanged slots pass without a check of ownership. A skin chosen from a
            // catalogue therefore survives when the client sends the full array back to change
            // another slot. One bad slot refuses the whole request.
            if (kind == 0 || kind == Of(hero).Skins[slot]) continue;
            if (!hero.Character.Items.Exists(item => item.Kind == kind) || Slot((int)kind) != slot) return null;
        }
        return [.. request.Items.Select(kind => (ushort)kind)];
    }

    private int Slot(int kind) => ItemRules.AppearanceSlot(world.GameData.Item(kind), CostumeDesk.Place(world.GameData, kind));
}
