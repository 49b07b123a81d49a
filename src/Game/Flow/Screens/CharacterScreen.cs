/*
 * Shows the account's characters and lets the player turn, enter, create, delete or inspect one.
 * Build lays the page out from the model, which holds the selection, and from the view, which says
 * what is unfolded beside it. Open is the way to change the view, and it rebuilds the page at
 * once. Entering, creating, deleting and logging out are only reported through Events.
 */
using static VQ.Game.Flow.FrontKit;

namespace VQ.Game.Flow;

/// <summary>The account's characters in their slots, and the highlighted one on the stage.</summary>
internal sealed partial class CharacterScreen(FrontUiUxel front, CharSelectModel model)
    : FrontScreen(front, "characters", FrontGround.Stage)
{
    /// <summary>
    /// Starts as Plain, the first value of the enum.
    /// </summary>
    private View view;

    private enum View { Plain, Statistics, Equipment, Manage }

    /// <summary>
    /// The cast turns a negative index into a huge one, so a single comparison rejects both -1 and
    /// an index past the end. Null therefore also covers an account without characters.
    /// </summary>
    private CharacterCard? Chosen => (uint)model.Selected < (uint)model.Cards.Count ? model.Cards[model.Selected] : null;

    private float LeftWidth => Math.Min(W * (Portrait ? 0.9f : 0.49f), 440);

    public override void Submit()
    {
        if (Chosen != null) Events?.OnEnterWorld(model.Selected);
    }

    public override void Back()
    {
        // Closes what is unfolded first; only from the plain view does it log out.
        if (view == View.Plain) Events?.OnLogout();
        else Open(View.Plain);
    }

    protected override void Build()
    {
        // Has to be set before AddCharacter, which centres the turn rocker below the character by
        // its X.
        PreviewStage = Portrait ? new Vector3(0.63f, 0.33f, 0.392f) : new Vector3(0.6f, 0.15f, 0.552f);
        // Comes first so that the buttons added later lie above this area and still get their
        // clicks.
        AddTurnArea();
        Ui.Box(LoginLayer(Page, "wordmark").Rt, 30, 24, 236, 31);
        SelectLabel(Page, Txt.CharTitle, 35, Ivory, 30, 60, LeftWidth, 57);
        SelectButton(Page, Txt.Logout, W - 174, 25, 145, 47, Amber, 18, () => Events?.OnLogout());
        // The pattern takes in both views before && applies, so details is true only with a chosen
        // character. AddDetails below relies on that.
        var details = Chosen != null && view is View.Statistics or View.Equipment;
        // On a tall screen the details cover all of this except the name, which they show as well.
        if (Chosen is { } card && !(details && Portrait)) AddCharacter(card, H * (Portrait ? 0.4f : 0.3f));
        AddSlots(H - (Portrait ? 205 : 118));
        AddEnter();
        if (details) AddDetails(Chosen!);
    }

    private void Open(View next)
    {
        view = next;
        Rebuild();
    }

    private void AddTurnArea()
    {
        // Invisible, but it has to take hits for the character to be turned by it.
        var area = Ui.Img(Page, "turn character", Color.Clear, raycast: true);
        if (Portrait) Ui.Box(area.Rt, W * 0.38f, 90, W * 0.6f, H - 240);
        else Ui.Box(area.Rt, LeftWidth, 90, W - LeftWidth, H - 240);
        area.Node.Add<SelectTurn>();
    }

    private void AddCharacter(CharacterCard card, float y)
    {
        var width = LeftWidth;
        var name = SelectLabel(Page, card.Name, 40, Amber, 30, y, width - 20, 59);
        LocalizedLabel.Preserve(name);
        name.Tint = Color.White.WithAlpha(0);
        name.FadeTo(1, 0.15f);
        SelectLabel(Page, $"Lv {card.Level} · {card.ClassText}", 23, Ivory, 30, y + 59, width, 42);
        SelectLabel(Page, "◆", 17, Jade, 30, y + 102, 26, 34);
        SelectLabel(Page, card.MapName, 21, Ivory, 57, y + 102, width - 30, 34);
        SelectButton(Page, "รายละเอียด", 30, y + 150, 158, 49, Amber, 22, () => Open(View.Statistics));
        SelectButton(Page, "···", 203, y + 150, 49, 49, Amber, 22, () => Open(view == View.Manage ? View.Plain : View.Manage));
        // Deleting is offered only after "···" has been pressed, which keeps it a step away from
        // the everyday buttons.
        if (view == View.Manage)
            SelectButton(Page, Txt.CharDeleteLong, 30, y + 210, 190, 46, Oxblood, 20, () => Events?.OnDeleteCharacter(model.Selected));
        TurnRocker(Page, W * PreviewStage.X - 70, H * (Portrait ? 0.68f : 0.86f), 140, 46);
    }

    private void AddSlots(float y)
    {
        SelectLabel(Page, $"{Txt.CharTitle}  {model.Cards.Count}/{model.MaxCharacters}", 21, Ivory, 30, y - 44, LeftWidth, 40);
        if (Chosen == null) SelectLabel(Page, Txt.CharNewHint, 24, Ivory, 30, y - 112, LeftWidth, 52);
        // Fits four slots with their gaps of 10 into the left column, up to 88 each: a LeftWidth
        // of 300 gives 66, and 440 reaches the limit.
        var size = Math.Min((LeftWidth - 36) / 4, 88);
        for (var i = 0; i < model.MaxCharacters; i++)
        {
            // A for loop has one variable for all its rounds, so the click needs a copy; with i
            // itself each slot would highlight the index MaxCharacters.
            var index = i;
            var filled = i < model.Cards.Count;
            Action click = filled ? () => Highlight(index) : () => Events?.OnOpenCreate();
            var slot = ArtButton(Page, filled ? "" : "+", 30 + (size + 10) * i, y, size, size, "jade", 34, click);
            if (filled) AddPortrait(slot.Rt, size, model.Cards[i], i == model.Selected);
            else slot.Text!.Color = Jade;
        }
    }

    private static void AddPortrait(RectNode slot, float size, CharacterCard card, bool chosen)
    {
        var portrait = Art(slot, "portrait", "UiSkin/CharacterSelect/portraits");
        // The picture holds two portraits side by side, and the card picks the right half for a
        // woman, otherwise the left.
        portrait.Uv = new Rect(card.Woman ? 0.5f : 0, 0, 0.5f, 1);
        Ui.Stretch(portrait.Rt, 8, 8, 8, 9);
        var caption = Ui.Box(Ui.Img(slot, "caption", Ink).Rt, 8, size - 31, size - 16, 22);
        var name = SelectLabel(caption, card.Name, 16, chosen ? Amber : Ivory, 0, 0, size - 16, 22, TextAlign.MiddleCenter);
        LocalizedLabel.Preserve(name);
        name.BestFit = (9, 16);    // sixteen letters are many for a slot
        if (chosen) Ui.Box(SelectArt(slot, "amber").Rt, 0, 0, size, size * 1.07f);
    }

    private void Highlight(int index)
    {
        // The event goes out before Open, because the rebuild reads the selection from the model
        // again. Open also folds up the details of the former character.
        Events?.OnCharacterHighlighted(index);
        Open(View.Plain);
    }

    private void AddEnter()
    {
        var width = Math.Min(W * 0.29f, 256);
        var enter = SelectButton(Page, Txt.CharEnter, W - width - 30, H - 84, width, 60, Jade, 29, Submit);
        enter.Rt.Add<SelectPress>();
        // Without a character the button stays visible but is dimmed and can't be pressed. Submit
        // checks the same for itself, since it can be called without this button.
        if (Chosen != null) return;
        enter.Button.Interactable = false;
        enter.Rt.Add<Group>().Alpha = 0.5f;
    }
}
