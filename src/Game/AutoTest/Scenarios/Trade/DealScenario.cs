using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>A scenario in which the hero deals with the server's scripted player, by real clicks.</summary>
internal abstract class DealScenario : ItemScenario
{
    protected const uint Peer = 30_002;

    protected static uint Coins => Game.World!.GoldMoney;

    protected IEnumerator Click(string path, int times = 1)
    {
        yield return Wait(() => Find(path) != null, 5, path);
        yield return Hand.Click(Need(path), times);
        yield return Pause(0.25f);
    }

    /// <summary>Replaces what stands in a field.</summary>
    protected IEnumerator Write(string path, string text)
    {
        yield return Click(path);
        ((TextField)UiEvents.Typing!).SelectAll();
        yield return Hand.Type(text);
    }

    /// <summary>Presses the button with this caption in the open question.</summary>
    protected IEnumerator Answer(string box, string caption)
    {
        yield return Wait(() => Captioned() != null, 5, $"a question in {box}");
        yield return Hand.Click(Captioned()!.Node.Parent!);
        yield return Pause(0.25f);

        Label? Captioned() => Find(box) is { } node
            ? Scene.All<LocalizedLabel>().LastOrDefault(label => label.Text == GameLanguage.Translate(caption) && Inside(label.Node, node))
            : null;
    }

    protected IEnumerator Yes() => Answer("Items/dialogs/confirm", Txt.Yes);

    protected IEnumerator Amount(int n)
    {
        yield return Wait(() => ItemUi.CountOpen, 5, "the question for a number");
        yield return Hand.Type($"{n}");
        yield return Hand.Press(Key.Return);
        yield return Pause(0.25f);
    }

    protected static Node BagCell(int pos) => Scene.All<ItemCell>().First(cell => cell.Node.ActiveInTree && cell.Pos == pos).Node;

    private static bool Inside(Node? node, Node ancestor) => node != null && (node == ancestor || Inside(node.Parent, ancestor));
}
