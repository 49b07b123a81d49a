namespace VQ.Game.Effects;

/// <summary>The light of the five elements, which go round whoever wears their whole set.</summary>
public sealed class DevaSetAura : Component
{
    private const float Height = 1.1f, Reach = 3;       // metres
    private const double Round = 5;                     // seconds for all five

    private static readonly Color[] elements =
        [Color.Bytes(255, 120, 70), Color.Bytes(90, 160, 255), Color.Bytes(110, 220, 130), Color.Bytes(255, 215, 110), Color.Bytes(205, 160, 110)];

    private PointLight light = null!;

    public static DevaSetAura Attach(Node wearer) => new Node("Deva elements", wearer) { Position = new(0, Height, 0) }.Add<DevaSetAura>();

    protected override void OnCreated()
    {
        light = Node.Add<PointLight>();
        light.Range = Reach;
    }

    protected override void OnFrame()
    {
        var at = Clock.Time % Round / Round * elements.Length;
        light.Color = Color.Lerp(elements[(int)at], elements[((int)at + 1) % elements.Length], (float)(at % 1));
    }
}
