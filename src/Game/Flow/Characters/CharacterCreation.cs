/*
 * Runs the creation screen: Open makes the form, ShowLook dresses the preview, CheckName asks the
 * server about the name, and Submit sends the character. These steps do nothing in a state other
 * than their own, and the two that send also need a connection. The server's answers arrive
 * separately through OnNameChecked and OnRefused. The form's looks and items are indexes into the
 * choices of CharMakeRules, not item numbers.
 */
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>A new character.</summary>
internal sealed class CharacterCreation(GameFlow flow) : FlowPart(flow)
{
    public CreateForm? Form { get; private set; }

    /// <summary>Whether the last name that was checked is free; null until the server has answered.</summary>
    public bool? NameIsFree { get; private set; }

    public void Open()
    {
        if (State != FlowState.CharacterSelect) return;
        if (Flow.Characters.Cards.Count >= Flow.Characters.MaxCharacters)
        {
            Message(Txt.CharFull);
            return;
        }
        // Has to precede ShowLook below, which returns at once in any other state.
        State = FlowState.CharacterCreate;
        Form = new CreateForm
        {
            Headshot = Flow.Preview.CreateHeadshot(),
            WeaponNames = ItemNames(CharMakeRules.Weapons),
            ClothNames = ItemNames(CharMakeRules.Clothes),
            ShoeNames = ItemNames(CharMakeRules.Shoes),
            HairCount = CharMakeRules.HairCount(woman: false),
            FaceCount = CharMakeRules.FaceCount(woman: false),
        };
        NameIsFree = null;
        Front.ShowCreate(Form);
        ShowLook(Form);
    }

    private static string[] ItemNames(int[] ids) => Array.ConvertAll(ids, GameTables.ItemName);

    public void ShowLook(CreateForm f)
    {
        if (State != FlowState.CharacterCreate) return;
        f.HairCount = CharMakeRules.HairCount(f.Woman);
        f.FaceCount = CharMakeRules.FaceCount(f.Woman);
        // The counts depend on the sex, so a switch can leave an index past the end: with 5
        // styles, 7 becomes 4. A count of 0 would make Clamp throw.
        f.Hair = Math.Clamp(f.Hair, 0, f.HairCount - 1);
        f.Face = Math.Clamp(f.Face, 0, f.FaceCount - 1);
        Flow.Preview.Show(f.Woman, f.Hair, f.Face, Array.ConvertAll(StartItems(f), item => (int)item));
    }

    public void CheckName(CreateForm f)
    {
        if (State != FlowState.CharacterCreate || Net == null) return;
        if (CharMakeRules.CheckName(f.Name) is { } refusal)
        {
            NameIsFree = false;
            Notice(refusal, error: true);
            return;
        }
        // Null drops the answer for an earlier name while the new one is on its way.
        NameIsFree = null;
        Notice(Txt.NameChecking, error: false);
        Net.Game.CheckName(f.Name);
    }

    public void OnNameChecked(bool free)
    {
        // The answer is kept even if the screen has been left; the notice is not shown then.
        NameIsFree = free;
        if (State == FlowState.CharacterCreate) Notice(free ? Txt.NameFree : Txt.NameTaken, error: !free);
    }

    public void Submit(CreateForm f)
    {
        if (State != FlowState.CharacterCreate || Net == null) return;
        // Repeated here because the name may have been edited since CheckName, or not checked at
        // all.
        if (CharMakeRules.CheckName(f.Name) is { } refusal)
        {
            Notice(refusal, error: true);
            return;
        }
        Form = f;
        Busy(Txt.Creating);
        Net.Game.CreateCharacter(new CHARACTERMAKEINFO
        {
            Name = f.Name,
            SexType = (byte)(f.Woman ? 1 : 0),
            HairType = (byte)Math.Clamp(f.Hair, 0, CharMakeRules.HairCount(f.Woman) - 1),
            FaceType = (byte)Math.Clamp(f.Face, 0, CharMakeRules.FaceCount(f.Woman) - 1),
            StartArea = CharMakeRules.StartArea,
            WearedItemIdx = StartItems(f),
        });
    }

    private static ushort[] StartItems(CreateForm f)
    {
        // Positions not set here, such as the hat, stay 0, which means nothing worn.
        var worn = new ushort[eWearedItem.Max];
        worn[eWearedItem.Weapon] = Choice(CharMakeRules.Weapons, f.Weapon);
        worn[eWearedItem.Dress] = Choice(CharMakeRules.Clothes, f.Cloth);
        worn[eWearedItem.Shoes] = Choice(CharMakeRules.Shoes, f.Shoes);
        return worn;

        // An index outside the list takes the nearest item, but the list itself must not be empty.
        static ushort Choice(int[] items, int index) => (ushort)items[Math.Clamp(index, 0, items.Length - 1)];
    }

    /// <summary>
    /// State and form stay as they are, so the player can change something and submit again.
    /// </summary>
    public void OnRefused()
    {
        Busy(null);
        Notice(Txt.CreateFailed, error: true);
    }
}
