/*
 * Keeps the server's latest character list and the cards made from it, and drives the selection
 * screen. OnList replaces both together, so a card's index is also its index in the list's arrays,
 * on which ChosenMap and ShowPreview rely. Highlight moves the selection, and AskDelete leads
 * through a confirmation to Delete. A successful deletion removes no card here: OnDeleted requests
 * a new list, and OnList rebuilds the cards from it.
 */
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>The account's characters: shown, chosen, deleted.</summary>
internal sealed class CharacterChoice(GameFlow flow) : FlowPart(flow)
{
    private const int MaxCharacters = 4;

    // What a card tells of a character's equipment, by worn position.
    private static readonly int[] shownSlots = [eWearedItem.Weapon, eWearedItem.Dress, eWearedItem.Hat, eWearedItem.Shoes];

    /// <summary>
    /// Null until the first list arrives; until then ChosenMap is 0 and ShowPreview clears the
    /// preview.
    /// </summary>
    private SEND_CHARSELECT_INFO? list;
    private string? nextName; // whose card the next list highlights

    public CharSelectModel Model { get; } = new();

    /// <summary>The map on which the chosen character enters the world.</summary>
    public int ChosenMap => list?.ChrTotalInfo[Model.Selected].LoginMapNum ?? 0;

    /// <summary>Null for a number that no card has.</summary>
    public CharacterCard? Card(int index) => index >= 0 && index < Model.Cards.Count ? Model.Cards[index] : null;

    /// <summary>Highlights this character once the server lists it.</summary>
    public void SelectNext(string? name) => nextName = name;

    public void OnList(SEND_CHARSELECT_INFO received)
    {
        list = received;
        Flow.Exit.End();
        if (State is FlowState.Loading or FlowState.InWorld or FlowState.Leaving) Flow.Entry.Unload();

        // Read before the cards are cleared, or the current choice would be lost. A name given to
        // SelectNext goes first and is used up by this list.
        var name = nextName ?? Card(Model.Selected)?.Name;
        nextName = null;
        Model.MaxCharacters = MaxCharacters;
        Model.Cards.Clear();
        for (var i = 0; i < list.Count; i++) Model.Cards.Add(CardOf(list, i));
        // FindLastIndex gives -1 when no card has the name, which becomes 0, the first card. An
        // empty list also ends at 0, so Card has to be checked for null.
        Model.Selected = Math.Max(0, Model.Cards.FindLastIndex(card => card.Name == name));
        Log.Info($"[VQ] flow: character list, {list.Count} character(s)");
        Show();
        // Comes last, because EnterAgain searches the new cards and Begin accepts just the
        // CharacterSelect state that Show sets.
        if (Flow.Resuming) Flow.Entry.EnterAgain();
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
            // Item number 0 is an empty position and gets no line on the card.
            var item = total.WearedItemIdx[slot];
            if (item != 0) card.Details.Add((Txt.SlotName(ItemTable.WearStart + slot), GameTables.ItemName(item)));
        }
        return card;
    }

    public void Show()
    {
        State = FlowState.CharacterSelect;
        Busy(null);
        GameFlow.PrepareFrontCamera();
        Front.ShowCharacters(Model);
        ShowPreview();
    }

    private void ShowPreview()
    {
        if (list == null || Card(Model.Selected) == null)
        {
            Flow.Preview.Clear();
            return;
        }
        var look = list.ChrTotalInfo[Model.Selected];
        Flow.Preview.Show(look.Gender == 1, look.HairType, look.FaceType, Array.ConvertAll(look.WearedItemIdx, item => (int)item));
    }

    public void Highlight(int index)
    {
        if (State != FlowState.CharacterSelect || Card(index) == null) return;
        Model.Selected = index;
        ShowPreview();
    }

    public void AskDelete(int index)
    {
        // The confirmation keeps the card's id, not its index, so a list that arrives while the
        // dialog is open cannot shift the deletion to another character.
        if (State != FlowState.CharacterSelect || Card(index) is not { } card) return;
        Front.ShowConfirm(GameLanguage.Fill(Txt.CharDeleteAsk, card.Name), Txt.CharDelete, Txt.Cancel, () => Delete(card.Id), null);
    }

    public void Delete(uint characterId)
    {
        // Checked again, since the state or the connection may have changed before the player
        // confirmed.
        if (State != FlowState.CharacterSelect || Net == null) return;
        Busy(Txt.EnteringAgent);
        Net.Game.DeleteCharacter(characterId);
    }

    /// <summary>
    /// On failure the number is an error code. On success it is not read, and if the player is no
    /// longer at the selection, clearing the busy sign is all that is left to do.
    /// </summary>
    public void OnDeleted(bool ok, uint idOrCode)
    {
        if (ok && Flow.AtCharacterSelect)
        {
            Net!.Game.RequestCharacterList(); // busy until it comes
            return;
        }
        Busy(null);
        if (ok) return;
        // Codes 4 and 3 have messages of their own, the rest share number 25. If the table is not
        // ready or its text is empty, the general message shows the code instead.
        var why = !ItemDb.Ready ? "" : ItemDb.Msg(idOrCode switch { 4 => 2284, 3 => 995, _ => 25 });
        Message(why.Length > 0 ? why.Replace("^n", " ") : GameLanguage.Fill(Txt.CharDeleteFailed, idOrCode));
    }
}
