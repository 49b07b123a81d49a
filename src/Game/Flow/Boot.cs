namespace VQ.Game;

/// <summary>Start-up: the object that everything of the client hangs under, and the options it was started with.</summary>
public static class Boot
{
    /// <summary>The persistent object "VQ"; null before the client has started.</summary>
    public static Node? Root { get; set; }

    /// <summary>Once, when the window stands and before anything is drawn in it.</summary>
    public static void Start()
    {
        if (Root != null) return;
        GameOptions.ApplyFrameRate();
        GameOptions.ApplyVSync();
        GameOptions.ApplyEconomy();
        GameLoop.RunInBackground = true;
        Root = new Node("VQ");
        Root.Add<App>();
    }

    public static string? ArgValue(string name) => StartOptions.Value(name);

    public static bool HasArg(string name) => StartOptions.Has(name);
}
