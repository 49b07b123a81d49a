using VQ.Game.Effects;

namespace VQ.Game.Flow;

/// <summary>Turns the previewed character by dragging across it.</summary>
public sealed class SelectTurn : Component, IDrag
{
    private const float DegreesAcrossScreen = -250;

    public void Drag(PointerEvent e) => CharacterPreview.TurnDeg += e.Delta.X * DegreesAcrossScreen / Screen.Width;
}
