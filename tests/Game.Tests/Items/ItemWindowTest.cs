/*
 * Sets up an item window whose events go to a recording proxy. The constructor hands the proxy to
 * the window before showing it, loads four items and opens the bag, so derived tests start from a
 * ready state. Input goes to cells found by name, and the resulting calls arrive in Heard as text
 * such as "OnItemMove(0, 9, False)".
 */
using System.Reflection;
using VQ.Game.Windows;

namespace VQ.Game.Tests;

/// <summary>The item window with an open bag that holds items at 0 to 3, and a record of what it reports.</summary>
public abstract class ItemWindowTest : UiTest
{
    protected ItemWindowTest()
    {
        var events = DispatchProxy.Create<IItemEvents, Recorder>();
        Events = (Recorder)events;
        // Proxy and test share one list, so a test reads events without asking the proxy.
        Events.Heard = Heard;
        Items = new ItemUiUxel();
        Items.SetEvents(events);
        Items.Show(true);
        Items.Refresh(Model());
        Items.ToggleInventory();
    }

    protected ItemUiUxel Items { get; }

    protected Recorder Events { get; }

    protected List<string> Heard { get; } = [];

    protected static ItemWindowModel Model(float cooldown = 0) => new()
    {
        Slots = Enumerable.Range(0, 4).ToDictionary(pos => pos, pos => new ItemSlotView { Pos = pos, ItemIdx = 8000, Cooldown = cooldown }),
    };

    protected static RectNode Part(string name) => Named(Boot.Root!, name);

    protected static RectNode Cell(int pos) => Part($"cell {pos}");

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it must not be sealed and needs
    /// a parameterless constructor.
    /// </summary>
    public class Recorder : DispatchProxy
    {
        public List<string> Heard { get; set; } = [];

        public string Meaning { get; set; } = "drink";

        public string QuickText { get; set; } = "";

        protected override object? Invoke(MethodInfo? method, object?[]? args)
        {
            // Void methods are reports and are written down; the others are questions from the
            // window and would only clutter the list.
            if (method!.ReturnType == typeof(void)) Heard.Add($"{method.Name}({string.Join(", ", args!)})");
            // Matches by method name alone, so one recorder serves both the item and the skill
            // events.
            return method.Name switch
            {
                nameof(IItemEvents.ItemTip) => Enumerable.Repeat(new TipLine("line", Color.White), (int)args![0]! == 3 ? 60 : 3).ToList(),
                nameof(ISkillEvents.QuickTip) => new List<TipLine> { new(QuickText, Color.White) },
                nameof(IItemEvents.ItemAction) => "use",
                nameof(IItemEvents.ActionKey) => Meaning,
                nameof(IItemEvents.ItemCanSplit) or nameof(IItemEvents.ItemCanDiscard) => true,
                _ => null,
            };
        }
    }
}
