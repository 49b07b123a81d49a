/*
 * Draws the kit's sprites on one sheet and the skin layers on one sheet for each atlas, then
 * writes a JSON document that tells which rectangle each picture landed on. The only job runs
 * Make, which hands each group to Sheet and gets back the picture and its places in the order of
 * the input; pairing names with places relies on that order. Layer chooses the surface a skin
 * layer is painted as. The JSON comes last, because both dictionaries fill up along the way.
 */
using System.Security.Cryptography;
using System.Text.Json;
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Draws the skin of the user interface and writes the document that tells where its pictures are.</summary>
public sealed class SkinMaker : IMaker
{
    private const float PixelsPerUnit = 1.5f;

    public IReadOnlyList<string> Sources => ["Ui/Skin/", "Ui/Lacquer.cs", "Ui/Surfaces.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files) => [new("the skin of the user interface", () => Make(files))];

    private static void Make(SampleFiles files)
    {
        var atlases = new Dictionary<string, object>();
        var sprites = new Dictionary<string, object>();

        var kit = Sheet(KitSprites.All.Select(s => (s.Width, s.Height, s.Draw)), out var places);
        files.AddResource("UiSkin/kit.png", kit.EncodePng());
        atlases["kit"] = new { where = "base", file = "kit.png", w = kit.Width, h = kit.Height };
        foreach (var (sprite, at) in KitSprites.All.Zip(places))
            sprites["kit." + sprite.Name] = new
            {
                atlas = "kit",
                x = at.Left,
                y = at.Top,
                w = at.Width,
                h = at.Height,
                border = new[] { sprite.Side, sprite.End, sprite.Side, sprite.End },
            };

        foreach (var atlas in SkinLayers.Atlases)
        {
            // A layer whose atlas is missing from SkinLayers.Atlases is left out here, and an
            // atlas without layers makes Sheet throw at Max.
            var layers = SkinLayers.All.Where(layer => layer.Atlas == atlas).ToArray();
            // The cast drops half pixels: the chat, 563 by 243 units, becomes 844 by 364 pixels.
            var sheet = Sheet(layers.Select(layer =>
                ((int)(layer.Width * PixelsPerUnit), (int)(layer.Height * PixelsPerUnit), Layer(layer))), out places);
            var file = sheet.EncodePng();
            files.AddContent($"ui/skin/{atlas}.png", file);
            atlases[atlas] = new
            {
                where = "content",
                file = atlas + ".png",
                w = sheet.Width,
                h = sheet.Height,
                sha256 = Convert.ToHexStringLower(SHA256.HashData(file)),
            };
            foreach (var (layer, at) in layers.Zip(places))
                sprites[layer.Name] = new
                {
                    atlas,
                    x = at.Left,
                    y = at.Top,
                    w = at.Width,
                    h = at.Height,
                    units = layer.Page is { } page ? SkinLayers.Numbers(page) : null,
                    pageUnits = SkinLayers.PageWidth,
                };
        }

        // The default options write property names as they are spelled here, so renaming one
        // changes the document for its readers.
        files.AddResource("UiSkin/skin.json", JsonSerializer.Serialize(new
        {
            atlases,
            sprites,
            pages = new Dictionary<string, object>
            {
                ["01_select_empty"] = new
                {
                    units = new[] { SkinLayers.PageWidth },
                    slots = new { logo = new { units = new[] { 100, 22, 159, 160 } } },
                },
                ["04_hud"] = SkinLayers.HudNumbers,
            },
            stage = new { feet = new[] { 0.6, 0.85 }, height = 0.55 },
        }));
    }

    private static Action<SKCanvas, SKRect> Layer(SkinLayer layer) => (canvas, area) =>
    {
        if (layer.Name == "select.server") Surfaces.Well(canvas, area, PixelsPerUnit);
        else Surfaces.Window(canvas, area, PixelsPerUnit);
    };

    private static Picture Sheet(IEnumerable<(int Width, int Height, Action<SKCanvas, SKRect> Draw)> pictures, out SKRectI[] places)
    {
        var all = pictures.ToArray();
        var atlas = new Atlas(Math.Max(512, all.Max(p => p.Width) + 2 * Atlas.Gap));
        // Everything is placed before anything is drawn, as the canvas needs the final height. The
        // second name is there because a lambda cannot capture an out parameter.
        var placed = places = [.. all.Select(p => atlas.Place(p.Width, p.Height))];
        return Bleed.Into(Drawing.Draw(atlas.Width, atlas.Height, canvas =>
        {
            for (var i = 0; i < all.Length; i++)
            {
                // Each picture draws as if it stood at the origin. The clip keeps blurred glows
                // off its neighbours, and Restore also undoes the scaling that the title bar and
                // the bar leave on the canvas.
                canvas.Save();
                canvas.Translate(placed[i].Left, placed[i].Top);
                canvas.ClipRect(SKRect.Create(all[i].Width, all[i].Height));
                all[i].Draw(canvas, SKRect.Create(all[i].Width, all[i].Height));
                canvas.Restore();
            }
        }));
    }
}
