/*
 * Keeps the server's character list and the cards made from it in the same order, so one index
 * serves both. OnCharacterList is the centre: it ends a pending exit, unloads the world if the
 * player was in it, rebuilds the cards and shows the screen. While a lost connection is being
 * resumed, it goes straight on into the world. Deleting asks the player, sends the request and
 * then fetches a fresh list instead of removing the card here.
 */
using VQ.Net;

namespace VQ.Game.Flow;

// The account's characters: shown, created, deleted.
public sealed partial class GameFlow
{
    private const int MaxCharacters = 4;

    // What a card tells of a character's equipment, by worn position.
    private static readonly int[] shownSlots = [eWearedItem.Weapon, eWearedItem.Dress, eWearedItem.Hat, eWearedItem.Shoes];

    private SEND_CHARSELECT_INFO? list;
    /// <summary>
    /// Used for one list only, then cleared; without it the highlighted card keeps its highlight.
    /// </summary>
    private string? selectName; // whose card the next list highlights

    public CharSelectModel Characters { get; } = new();

    private bool IsCard(int index) => index >= 0 && index < Characters.Cards.Count;

    private void OnCharacterList(SEND_CHARSELECT_INFO received)
    {
        list = received;
        EndExit();
        if (State is FlowState.Loading or FlowState.InWorld or FlowState.Leaving) UnloadWorld();

        // Read before the cards are cleared. A name survives a shift of positions: if A, B, C
        // loses B while C is selected, C is found again at 1.
        var name = selectName ?? (IsCard(Characters.Selected) ? Characters.Cards[Characters.Selected].Name : null);
        selectName = null;
        Characters.MaxCharacters = MaxCharacters;
        Characters.Cards.Clear();
        for (var i = 0; i < list.Count; i++) Characters.Cards.Add(CardOf(list, i));
        // No match gives -1, which becomes 0. An empty list also ends at 0, so users of Selected
        // still have to ask IsCard.
        Characters.Selected = Math.Max(0, Characters.Cards.FindLastIndex(card => card.Name == name));
        Log.Info($"[VQ] flow: character list, {list.Count} character(s)");
        GoCharacters();
        // Comes after GoCharacters, because OnEnterWorld accepts a character only in the
        // CharacterSelect state.
        if (Resuming) EnterAgain();
    }

    private static CharacterCard CardOf(SEND_CHARSELECT_INFO list, int i)
    {
        var who = list.BaseObjectInfo[i];
        var total = list.ChrTotalInfo[i];
        var weapon = GameTables.WeaponTypeOfItem(total.WearedItemIdx[eWearedItem.Weapon]);
        var stage = Txt.Stage(total.Stage);
        var card = new CharacterCard
        {
            Id = who.dwObjectID,
            Name = who.ObjectName,
            Level = total.Level,
            Slot = list.StandingArrayNum[i],
            Woman = total.Gender == 1,
            Weapon = weapon,
            ClassText = Txt.WeaponLine(weapon) + (stage.Length > 0 ? $" ({stage})" : ""),
            MapName = GameTables.MapName(total.LoginMapNum),
        };
        foreach (var slot in shownSlots)
        {
            var item = total.WearedItemIdx[slot];
            // Item 0 means that nothing is worn there, so the card gets no row for it.
            if (item != 0) card.Details.Add((Txt.SlotName(ItemTable.WearStart + slot), GameTables.ItemName(item)));
        }
        return card;
    }

    private void GoCharacters()
    {
        State = FlowState.CharacterSelect;
        Busy(null);
        PrepareFrontCamera();
        Front.ShowCharacters(Characters);
        ShowPreviewOfSelected();
    }

    private void ShowPreviewOfSelected()
    {
        if (list == null || !IsCard(Characters.Selected))
        {
            preview.Clear();
            return;
        }
        var look = list.ChrTotalInfo[Characters.Selected];
        preview.Show(look.Gender == 1, look.HairType, look.FaceType, Array.ConvertAll(look.WearedItemIdx, item => (int)item));
    }

    public void OnCharacterHighlighted(int index)
    {
        if (State != FlowState.CharacterSelect || !IsCard(index)) return;
        Characters.Selected = index;
        ShowPreviewOfSelected();
    }

    public void OnDeleteCharacter(int index)
    {
        if (State != FlowState.CharacterSelect || !IsCard(index)) return;
        var card = Characters.Cards[index];
        // The dialog holds the character's id, not the index, so a list that arrives while it is
        // open cannot turn the deletion on another character.
        Front.ShowConfirm(string.Format(Txt.CharDeleteAsk, card.Name), Txt.CharDelete, Txt.Cancel, () => ConfirmDelete(card.Id), null);
    }

    public void ConfirmDelete(uint characterId)
    {
        // Checked again, since the state or the connection may have changed while the dialog was
        // open.
        if (State != FlowState.CharacterSelect || Net == null) return;
        Busy(Txt.EnteringAgent);
        Net.Game.DeleteCharacter(characterId);
    }

    private void OnDeleted(bool ok, uint idOrCode)
    {
        if (ok && AtCharacterSelect)
        {
            Net!.Game.RequestCharacterList(); // busy until it comes
            return;
        }
        Busy(null);
        if (ok) return;
        // On failure the number is a reason code: 4 and 3 have texts of their own and the rest
        // share one. If the item database is not ready or has no text, the general message shows
        // the code.
        var why = !ItemDb.Ready ? "" : ItemDb.Msg(idOrCode switch { 4 => 2284, 3 => 995, _ => 25 });
        Message(why.Length > 0 ? why.Replace("^n", " ") : string.Format(Txt.CharDeleteFailed, idOrCode));
    }
}
