/*
 * Shows a splash picture with a title, a progress bar and a detail line near the lower edge. Set
 * stores the values and writes them into the existing controls through Fill, while Build creates
 * those controls and then calls Fill too, so a rebuild keeps the last progress. Build must have
 * run before Set.
 */
namespace VQ.Game.Flow;

/// <summary>A picture, what is being loaded, and how far it has come.</summary>
internal sealed class LoadingScreen(FrontUiUxel front) : FrontScreen(front, "loading", FrontGround.Own)
{
    private static readonly Color barFill = Color.Bytes(56, 245, 201);
    private (string Title, string Detail, float Progress) state = ("", "", 0);
    private LocalizedLabel? title, detail;
    private Ui.Bar? bar;

    /// <summary>Cheap enough for every frame.</summary>
    public void Set(string? newTitle, string? newDetail, float progress)
    {
        state = (newTitle ?? "", newDetail ?? "", progress);
        Fill();
    }

    protected override void Build()
    {
        AddPicture();
        title = Ui.Outline(Ui.Label(Page, "", 34, Ui.Gold, TextAlign.MiddleCenter), 1.5f);
        Put(title.Rt, 112, W - 40, 66);
        bar = Ui.MakeBar(Page, Ui.Primary);
        if (bar.Fill.Get<Image>() is { } fill) fill.Color = barFill;
        Put(bar.Rt, 71, Math.Min(W - 60, 620), 22);
        detail = Ui.Outline(Ui.Label(Page, "", 21, Ui.TextMain, TextAlign.MiddleCenter), 1);
        Put(detail.Rt, 38, W - 40, 48);
        Fill();
    }

    private void Fill()
    {
        title!.Text = state.Title;
        detail!.Text = state.Detail;
        bar!.Set(state.Progress);
    }

    private void AddPicture()
    {
        var art = FrontKit.Art(Page, "loading artwork", "LoadingSplash");
        Ui.Stretch(art.Rt);
        if (art.Picture is not { } picture) return;
        // Crops the picture to cover the page without distortion. A 1600 by 900 page and a 4:3
        // picture give a ratio of 1.33, so u is 1, v is 0.75 and the cut starts at 0.125: an
        // eighth is lost at the top and at the bottom.
        var ratio = W / H / ((float)picture.Width / picture.Height);
        var (u, v) = (Math.Min(ratio, 1), Math.Min(1 / ratio, 1));
        art.Uv = new Rect((1 - u) / 2, (1 - v) / 2, u, v);
    }

    private static void Put(RectNode rt, float up, float w, float h) =>
        Ui.Place(rt, new Vector2(0.5f, 0), new Vector2(0.5f), new Vector2(0, up), new Vector2(w, h));
}
