/*
 * Draws the input form of one game-master action and hands the entered values to the sender. Show
 * makes the form and Build fills it with a field for each value the action asks for, then adds
 * extra controls for giving items, for account lists and for calling monsters. Values are known by
 * their position in inputs, so the fields must be added in the order of action.Asked. Turning to
 * another action destroys this form and makes a new one, so typed values are not carried over.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Windows.GmKit;

namespace VQ.Game.Windows;

/// <summary>The form of one action of a section. Another action gets a new form.</summary>
internal sealed class GmForm
{
    private const int LongestValue = 127;
    /// <summary>
    /// Indexes into inputs, so they must follow the order in which that action asks for its values.
    /// </summary>
    private const int SpawnMap = 2, SpawnX = 4, SpawnZ = 5; // among the values that call monsters

    private readonly GameSystems hub;
    private readonly RectNode page, form;
    private readonly ActionSpec[] actions;
    private readonly ActionSpec action;
    private readonly List<TextField> inputs = [];
    private Ui.Btn send = null!;
    private readonly LocalizedLabel status;
    /// <summary>
    /// Groups read from a spawn file, which Send passes along with the typed values; null when
    /// there are none.
    /// </summary>
    private List<string[]>? spawnRows;

    private GmForm(GameSystems hub, RectNode page, ActionSpec[] actions, int index)
    {
        this.hub = hub;
        this.page = page;
        this.actions = actions;
        action = actions[index];
        form = Page(page, "GM command", new(10, 46, 540, 494));
        status = Status(form, 16, new(4, 391, 520, 48));
    }

    private GmTool Tool => hub.Gm;

    public static void Show(GameSystems hub, RectNode page, ActionSpec[] actions, int index) =>
        new GmForm(hub, page, actions, index).Build(index);

    private void Build(int index)
    {
        // An import begun under an earlier form would deliver its text to that form's callback, so
        // it is cancelled before this one takes over.
        Tool.Import.Cancel();
        Tool.Sender.AttachForm(Tell);
        Button(form, "‹", 26, new(4, 0, 54, 44), () => Turn(index - 1));
        Button(form, action.Title + " ▾", 21, new(64, 0, 408, 45), PickAction);
        Button(form, "›", 26, new(476, 0, 54, 44), () => Turn(index + 1));
        // Fills two columns row by row: k = 3 gives x = 4 + 266 = 270 and y = 54 + 66 = 120.
        foreach (var (k, field) in action.Asked.Index()) AddField(field, 4 + 266 * (k % 2), 54 + 66 * (k / 2));

        var conjures = action.Is(MP.CHEAT, P.MP_CHEAT_ADDITEM_EXT_SYN);
        if (conjures) AddItemChoice();
        if (action.Is(MP.CHEAT, P.MP_CHEAT_GMGRANT_SYN)) AddAccountList();
        if (action.Is(MP.CHEAT, P.MP_CHEAT_EVENT_MONSTER_REGEN))
        {
            Button(form, "ตำแหน่งฉัน", 16, new(4, 440, 130, 44), TakeOwnPosition);
            Button(form, "ไฟล์มอน", 16, new(142, 440, 120, 44), () => Tool.Import.PickGmText(TakeSpawnFile));
        }
        send = Button(form, conjures ? "เสกเข้ากระเป๋า" : "ส่งคำสั่ง", 19, new(331, 440, 195, 44), Send, main: true);
    }

    private void AddField(ActionSpec.Field field, float x, float y)
    {
        Text(form, field.Label!, 15, new(x, y, 262, 23), Ui.TextDim);
        var input = Field(form, field.Label!, LongestValue, 17, new(x, y + 24, 258, 38));
        inputs.Add(input);
        if (field.Kind == "map32") Choice(input, "เลือกแผนที่ ▾", new(x, y + 24, 258, 38), PickMap);
    }

    /// <summary>
    /// Needs an action whose first two values are the item and the amount. The button's top of 78
    /// is that of the first input, 54 + 24, so it takes exactly that place.
    /// </summary>
    private void AddItemChoice()
    {
        Choice(inputs[0], "เลือกไอเทม ▾", new(4, 78, 258, 38), PickItem);
        inputs[1].Text = "1";
        Text(form, "เข้ากระเป๋าของ " + hub.Game?.World?.HeroName, 19, new(4, 142, 520, 42));
    }

    private void AddAccountList()
    {
        var accounts = inputs[0];
        // A list of accounts can outgrow the 127 characters that AddField sets.
        accounts.Limit = 0;
        accounts.Multiline = true;
        Button(form, "นำเข้ารายชื่อ", 16, new(4, 440, 150, 44), () => Tool.Import.PickGmText(text => accounts.Text = text));
    }

    /// <summary>A button in an input's place, that opens a picker.</summary>
    /// <param name="pick">Opens the picker. Its argument must be called with the chosen number and name.</param>
    private void Choice(TextField input, string caption, Rect at, Action<Action<int, string>> pick)
    {
        // The hidden input still holds the value, so Send reads picked and typed values in the
        // same way.
        input.Node.Active = false;
        // Declared before it is made, because the click callback changes the caption of the button
        // itself.
        Ui.Btn button = null!;
        button = Button(form, caption, 17, at, () => pick((number, name) =>
        {
            input.Text = $"{number}";
            button.Text!.Text = $"{name} · {number} ▾";
        }));
    }

    private void PickAction() => GridPicker.Actions(form, actions, Turn);

    private void PickMap(Action<int, string> chosen)
    {
        if (Db.Get("mapkindinfo") is { } maps) GridPicker.Maps(form, maps, map => chosen(map, GameTables.MapName(map)));
        else Tell("กำลังโหลดรายชื่อแผนที่");
    }

    private void PickItem(Action<int, string> chosen)
    {
        if (Db.Get("itemlist") is { } items) new GrantPicker(hub, form, items, chosen).Show();
        else Tell("ยังโหลดรายการไอเทมไม่เสร็จ");
    }

    private void Turn(int index)
    {
        // Pickers are children of the form and go with it. The new index wraps at both ends: with
        // 5 actions, -1 becomes 4 and 5 becomes 0.
        form.Destroy();
        Show(hub, page, actions, (index + actions.Length) % actions.Length);
    }

    private void TakeOwnPosition()
    {
        if (hub.WorldView is not { } world) return;
        inputs[SpawnMap].Text = $"{hub.Game?.World?.MapNum}";
        // Centimetres become whole metres, cut toward zero: 12345 gives 123 and -250 gives -2.
        inputs[SpawnX].Text = $"{(int)(world.HeroPositionCm.X / 100)}";
        inputs[SpawnZ].Text = $"{(int)(world.HeroPositionCm.Z / 100)}";
        // Drops groups from a file read earlier, so that only the typed values are sent.
        spawnRows = null;
        Tell("");
    }

    private void TakeSpawnFile(string text)
    {
        // Cleared first, so that a file that cannot be read does not leave the groups of the
        // previous one ready to send.
        spawnRows = null;
        try
        {
            spawnRows = GmSpawnFile.Read(text);
            Tell($"เตรียม {spawnRows.Count} กลุ่ม กดส่งเพื่อเรียกมอน");
        }
        catch (FormatException e)
        {
            Tell(e.Message);
        }
    }

    private void Send()
    {
        ClickGuard.Over(send.Rt); // a double click would pay, call or kick twice
        Tool.Sender.Send(action, [.. inputs.Select(input => input.Text.Trim())], spawnRows);
    }

    private void Tell(string text) => status.Text = text;
}
