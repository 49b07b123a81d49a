/*
 * Times how long the engine needs to lay out changed texts and batch them, as a multiple of the
 * time that SkiaSharp needs to measure the same mix of strings. Run builds one canvas with its
 * labels and then takes the best time of two loops: the first gives the labels other texts and
 * calls canvas.Batch(), the second only calls MeasureText. Both read the counter round, which only
 * the first advances. Run opens no window, and the figure covers the work up to the finished
 * batch.
 */
using System.Numerics;
using SkiaSharp;
using VQ.Engine;

/// <summary>400 labels with new texts, broken into lines and drawn as quads, against the 2D library only measuring them.</summary>
internal static class TextBench
{
    private const int Labels = 400;
    private const int Rounds = 300;

    private static readonly string[] texts =
        ["เข้าสู่ระบบ", "น้ำยาฟื้นพลัง ขนาดใหญ่", "Level 99", "ช่วยตามหาสมุนไพรที่ภูเขาด้านหลังหมู่บ้าน แล้วนำกลับมาให้ข้า", "1,250,000"];

    public static void Run()
    {
        var page = new RectNode("text bench");
        var canvas = page.Add<Canvas>();
        var font = Resources.Font("Fonts/Kanit-Regular") ?? throw new InvalidOperationException("the UI font is missing");
        var labels = new Label[Labels];
        for (var i = 0; i < Labels; i++)
        {
            var label = new RectNode("text", page) { SizeDelta = new Vector2(160, 30) }.Add<Label>();
            label.Font = font;
            // The sizes cycle through 12, 14, 16, 18 and 20. Their mean is 16, the size of the
            // plain font below.
            label.Size = 12 + i % 5 * 2;
            label.Wraps = true;
            labels[i] = label;
        }
        using var data = SKData.CreateCopy(Resources.Bytes("Fonts/Kanit-Regular", ".ttf")!);
        using var plain = new SKFont(SKTypeface.FromData(data), 16) { Subpixel = true };

        var round = 0;
        var ours = Cost.Best(Rounds, () =>
        {
            round++;
            // Moving on by one each round gives each label a text other than its last: label 0
            // gets texts[1] in round 1 and texts[2] in round 2. A label that kept its text might
            // be spared the layout that is to be timed.
            for (var i = 0; i < Labels; i++) labels[i].Text = texts[(i + round) % texts.Length];
            canvas.Batch();
        });
        var bare = Cost.Best(Rounds, () =>
        {
            // round stands still here, which doesn't matter: 400 labels over 5 texts make 80 of
            // each at whatever shift.
            for (var i = 0; i < Labels; i++) plain.MeasureText(texts[(i + round) % texts.Length]);
        });
        Figure.AtMost($"text, {Labels} labels laid out and drawn", ours / bare, 6);
    }
}
