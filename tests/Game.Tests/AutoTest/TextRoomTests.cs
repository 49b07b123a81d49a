/*
 * Tests the check that finds texts without enough room. Each test lays out labels and boxes under
 * one HUD root, and Faults lets two frames pass before it collects the complaints about what is
 * shown.
 */
namespace VQ.Game.Tests;

public sealed class TextRoomTests : UiTest
{
    private const string Long = "A caption that is far too long";

    private readonly RectNode root;

    public TextRoomTests() => root = Ui.CreateRoot("HUD", 5).Rt; // once the scene is clean

    [Fact]
    public void Texts_that_fit_are_no_fault()
    {
        Text("Bag", 100, 100);
        Text("Skills", 160, 100);
        Ui.Stretch(Ui.Label(Ui.Box(Ui.Img(root, "button", Color.White).Rt, 300, 100, 120, 40), "OK", 20, Color.White).Rt);
        Assert.Empty(Faults());
    }

    [Theory]
    [InlineData("its place")]
    [InlineData("button")]
    [InlineData("leaves the screen")]
    [InlineData("is cut off")]
    [InlineData("pixels high")]
    [InlineData("meets")]
    [InlineData("runs under")]
    public void A_text_without_room_is_found(string fault)
    {
        // The value chooses the layout and is also the words that the one complaint must contain.
        // Assert.Single makes sure that a layout has no second fault.
        switch (fault)
        {
            case "its place":
                Text(Long, 100, 100);
                break;
            case "button":
                var button = Ui.Box(Ui.Img(root, fault, Color.White).Rt, 100, 100, 60, 40);
                Ui.Box(Ui.Label(button, Long, 16, Color.White).Rt, 0, 0, 400, 20);
                break;
            case "leaves the screen":
                // The width of 400 gives the caption enough room, so the start at -20 is its only
                // fault.
                Text(Long, -20, 100, 400);
                break;
            case "is cut off":
                var text = Text(Long, 100, 100, 80);
                text.Wraps = text.CutsOff = true;
                break;
            case "pixels high":
                Text("Bag", 100, 100).Size = 5;
                break;
            case "meets":
                Text("Character", 100, 100, 80);
                // The first label covers x 100 to 180 and y 100 to 124, and this one begins at 140
                // and 104, inside it.
                Text("Skills", 140, 104);
                break;
            case "runs under":
                Text("Training points", 100, 100, 200);
                // The field covers x 160 to 240 in the middle of the text's place and, made later,
                // lies over it.
                Ui.Box(Ui.Img(root, "field", Color.White).Rt, 160, 100, 80, 24);
                break;
        }
        Assert.Contains(fault, Assert.Single(Faults()));
    }

    private string[] Faults()
    {
        Frames(2);
        return [.. TextFitCheck.Faults(TextFitCheck.Shown())];
    }

    private Label Text(string text, float x, float y, float width = 60)
    {
        var label = Ui.Label(root, text, 16, Color.White);
        Ui.Box(label.Rt, x, y, width, 24);
        return label;
    }
}
