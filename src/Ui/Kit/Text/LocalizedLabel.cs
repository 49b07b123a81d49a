namespace VQ.UiKit;

/// <summary>
/// A label that keeps its Thai source and shows it in the player's language. Names, typed texts and the server's lines
/// are marked verbatim.
/// </summary>
public sealed class LocalizedLabel : Label
{
    private string? source;
    private bool verbatim;
    private bool drawn; // the present source, at least once

    static LocalizedLabel() => GameLanguage.Changed += RefreshAll;

    /// <summary>A label has been drawn: its source, whether that is verbatim, and whether it was drawn before. Test runs listen.</summary>
    public static event Action<string, bool, bool>? Drawn;

    /// <summary>Reads what is shown; takes the source.</summary>
    public override string Text
    {
        get => base.Text;
        set
        {
            if (source == value) return;
            source = value;
            drawn = false;
            RefreshLanguage();
        }
    }

    /// <summary>Shows the source again in the current language.</summary>
    public void RefreshLanguage()
    {
        var text = verbatim ? source : GameLanguage.Translate(source ?? "", GameLanguage.Current);
        Font = GameLanguage.FontNameFor(text) is { } name && Resources.Font(name) is { } font ? font : Ui.Font;
        base.Text = text ?? "";
    }

    /// <summary>Marks a label as verbatim or not; other labels are verbatim anyway.</summary>
    public static void Preserve(Label? label, bool preserve = true)
    {
        if (label is not LocalizedLabel localized || localized.verbatim == preserve) return;
        localized.verbatim = preserve;
        localized.RefreshLanguage();
    }

    protected override void Build(UiMesh mesh)
    {
        if (source != null) Drawn?.Invoke(source, verbatim, drawn);
        drawn = true;
        base.Build(mesh);
    }

    private static void RefreshAll()
    {
        foreach (var label in Scene.All<LocalizedLabel>()) label.RefreshLanguage();
    }
}
