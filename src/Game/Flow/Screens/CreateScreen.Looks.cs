/*
 * Lets the player edit the looks and name held in form. AddLooks lays out the controls; the gender
 * and arrow handlers write straight into form and then raise OnCreateChanged, so a rebuilt panel
 * starts from the same choices. Typing a name changes just the form and the notice. CheckName asks
 * through OnCheckName, and a confirmation comes back by way of SetNotice to NameIsFree. The
 * widgets kept in fields belong to the page built last, so AddLooks has to run before a handler
 * uses them.
 */
using static VQ.Game.Flow.FrontKit;

namespace VQ.Game.Flow;

// The right panel: gender, hair, face, clothes, name.
internal sealed partial class CreateScreen
{
    private readonly CreateFrame[] genders = new CreateFrame[2];
    private RawImage? headshot;
    private LocalizedLabel? hair, face;
    private Ui.Btn? create;

    /// <summary>
    /// Counts in letters from A: Hair 1 with HairCount 3 gives "B / C".
    /// </summary>
    private string HairText => $"{(char)('A' + form.Hair)} / {(char)('A' + form.HairCount - 1)}";

    private string FaceText => $"{form.Face + 1} / {form.FaceCount}";

    /// <summary>Wraps an index around at both ends of a list.</summary>
    internal static int Wrap(int value, int count) => count < 1 ? 0 : (value % count + count) % count;

    protected override void NameIsFree()
    {
        // The name may have been edited since the question, so the glint runs only while the form
        // still holds the name asked about.
        if (checkedName != form.Name || create == null) return;
        Frame(create.Rt, "name ready glint", 2, 2, create.Rt.Width - 4, 57, Color.Clear).SweepOnce();
    }

    private void AddLooks(RectNode panel)
    {
        WindowMover.Window(panel, "appearance", 48);
        var inner = panel.Width - 32;
        SelectLabel(panel, Txt.Gender, 20, Ivory, 16, 12, 76, 50);
        AddGender(panel, 0, Txt.Male, (inner - 80) / 2);
        AddGender(panel, 1, Txt.Female, (inner - 80) / 2);

        headshot = Ui.Node(Frame(panel, "live portrait", 16, 79, 100, 100, Ink).Node, "hair and face preview").Add<RawImage>();
        headshot.TakesHits = false;
        headshot.Picture = form.Headshot;
        headshot.Enabled = form.Headshot != null;
        Ui.Stretch(headshot.Rt, 4, 4, 4, 4);

        // Stepping left from hair 0 of 5 gives Wrap(-1, 5) = (-1 + 5) % 5 = 4, the last one.
        hair = AddChoice(panel, Txt.Hair, 78, () => HairText, d => form.Hair = Wrap(form.Hair + d, form.HairCount), besideHead: true);
        face = AddChoice(panel, Txt.Face, 135, () => FaceText, d => form.Face = Wrap(form.Face + d, form.FaceCount), besideHead: true);
        // With no names, Wrap keeps the index at 0 and the row shows empty text instead of
        // failing.
        AddChoice(panel, Txt.Cloth, 209, () => form.ClothNames.ElementAtOrDefault(form.Cloth) ?? "",
            d => form.Cloth = Wrap(form.Cloth + d, form.ClothNames.Length));
        AddChoice(panel, Txt.Shoes, 267, () => form.ShoeNames.ElementAtOrDefault(form.Shoes) ?? "",
            d => form.Shoes = Wrap(form.Shoes + d, form.ShoeNames.Length));

        SelectLabel(panel, Txt.CharName, 19, Ivory, 16, 331, inner, 38);
        Ui.Box(Watch(Ui.Input(panel, Txt.CharName, form.Name, limit: 16, fontSize: 21), Rename).Rt, 16, 373, inner - 107, 48);
        ArtButton(panel, Txt.CheckName, panel.Width - 114, 373, 99, 48, "plaque", 17, CheckName);
        // Starts empty because the base class calls SetNotice after Build, which fills in the last
        // notice or the hint.
        var answer = SelectLabel(panel, "", 18, Jade, 16, 426, inner, 56);
        answer.Wraps = true;
        AddNotice(answer);
        create = ArtButton(panel, Txt.CreateSubmit, 16, 490, inner, 61, "enter", 26, Submit);
        create.Rt.Add<SelectPress>();
        // That same SetNotice call reaches NameIsFree again if the last notice was Txt.NameFree;
        // clearing the name keeps a rebuild from replaying the glint.
        checkedName = null;
    }

    private void AddGender(RectNode panel, int gender, string text, float width)
    {
        var button = Ui.BareButton(panel, text, Ivory, 20, () => TakeGender(gender == 1));
        // The gender is also the column: in a panel 352 wide, width is 120, so the buttons start
        // at 96 and 216 with 3 units between them.
        Ui.Box(button.Rt, width * gender + 96, 15, width - 3, 44);
        genders[gender] = Frame(button.Rt, "gender frame", 0, 0, width - 3, 44, Ink);
        genders[gender].Node.ToBack();
        genders[gender].Select(form.Woman == (gender == 1), animate: false);
    }

    private void TakeGender(bool woman)
    {
        // Pressing the current gender again must not reset hair and face.
        if (woman == form.Woman) return;
        form.Hair = 0;
        form.Face = 0;
        form.Woman = woman;
        Events?.OnCreateChanged(form);
        for (var i = 0; i < genders.Length; i++) genders[i].Select(woman == (i == 1), animate: false);
        // Read after the event, so the labels show the counts that the form holds by then.
        hair!.Text = HairText;
        face!.Text = FaceText;
    }

    /// <summary>A row with arrows, which step through what there is to choose.</summary>
    private LocalizedLabel AddChoice(RectNode panel, string title, float y, Func<string> value, Action<int> step, bool besideHead = false)
    {
        if (besideHead) SelectLabel(panel, title, 18, Ivory, 124, y, 61, 46);
        else SelectLabel(panel, title, 18, Ivory, 16, y, 77, 46);
        var x = besideHead ? 185 : 93;
        var frame = Frame(panel, title, x, y, panel.Width - x - 16, 46, Ink).Rt;
        var label = SelectLabel(frame, value(), 19, Amber, 34, 0, frame.Width - 68, 46, TextAlign.MiddleCenter);
        Ui.Box(Ui.BareButton(frame, "‹", Amber, 24, () => Step(-1)).Rt, 0, 0, 38, 46);
        Ui.Box(Ui.BareButton(frame, "›", Amber, 24, () => Step(1)).Rt, frame.Width - 38, 0, 38, 46);
        return label;

        void Step(int by)
        {
            // The form changes first, so that the listener and then value() see the new choice.
            step(by);
            Events?.OnCreateChanged(form);
            label.Text = value();
            Flash(label, 0.3f);
            if (besideHead) Flash(headshot!, 0.4f);
        }
    }

    private static void Flash(Graphic graphic, float from)
    {
        // The jump without duration gives the second fade a lower opacity to rise from; an opaque
        // graphic would otherwise show no change.
        graphic.FadeTo(from, 0);
        graphic.FadeTo(1, 0.18f);
    }

    private void Rename(string name)
    {
        form.Name = name;
        ClearNotice();
    }

    private void CheckName()
    {
        // Stored before the event, so that even an answer given during the call finds the name to
        // compare with.
        checkedName = form.Name;
        Events?.OnCheckName(form);
    }
}
