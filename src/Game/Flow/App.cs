namespace VQ.Game;

/// <summary>The application, as a component of the object that everything hangs under.</summary>
public sealed class App : Component
{
    public static App? I { get; private set; }

    protected override void OnCreated() => I = this;
}
