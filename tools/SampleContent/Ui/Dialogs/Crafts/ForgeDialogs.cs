using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The client draws its forge by code, but opens it only where this document exists.</summary>
internal sealed class ForgeDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [Dialog.Titled("56", "หลอมไอเทม", MenuSymbol.Shape.Sword, 240)];
}
