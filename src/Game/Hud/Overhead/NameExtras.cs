/*
 * Builds and refreshes what surrounds one name: text lines above it, guild and union marks to its
 * left and, through NamePictures, the heart, siege and VIP pictures. NameLabel calls Show each
 * time it shows the name, after setting its text. Show leaves Rise, Half, Left and Right behind,
 * from which NameLabel works out the areas checked for overlap. Lines, marks and heart hang under
 * one group, so they can fade while the name stays.
 */
namespace VQ.Game.Hud;

/// <summary>The lines and marks around one name: titles, spouse and master above it, guild and union to its left.</summary>
internal sealed class NameExtras
{
    private const int GlowingName = 1;      // of the name flags
    private const float LinePitch = 20;

    // A line of the font is taller: it keeps room for two marks above a Thai letter.
    private const float LetterHeight = 18;

    /// <summary>
    /// Stands in for a null argument, so that a label used again for an actor without lines has its
    /// old ones hidden.
    /// </summary>
    private static readonly NameTagLines nothing = new();
    private static readonly Color pale = Color.Bytes(240, 240, 240), pkRed = Color.Bytes(255, 0, 0);

    private static readonly Color[] customColors =
    [
        Color.Bytes(28, 25, 255), Color.Bytes(27, 186, 102), Color.Bytes(255, 0, 255), Color.Bytes(255, 0, 0), Color.Bytes(204, 204, 0),
        Color.Bytes(193, 75, 225), Color.Bytes(82, 82, 68), Color.Bytes(239, 140, 41), Color.Bytes(123, 104, 238),
            Color.Bytes(27, 186, 102),
    ];

    private readonly Label name, nick, custom, spouse, master, petMaster;
    private readonly Outline nameOutline, customOutline;
    private readonly Color plainOutline;
    private readonly RawImage guild, union;
    private readonly NamePictures pictures;
    private readonly RectNode around;

    public NameExtras(Label label)
    {
        name = label;
        around = Ui.Stretch(Ui.Node(label.Node, "around"));
        Around = around.Add<Group>();
        nameOutline = label.Node.Get<Outline>()!;
        // Read before any recolouring, so that a name that stops glowing gets its first outline
        // back.
        plainOutline = nameOutline.Color;
        nick = Ui.Outline(NewLine("nickname"), 1).Verbatim();
        custom = Ui.Outline(NewLine("custom title"), 1).Verbatim();
        customOutline = custom.Node.Get<Outline>()!;
        spouse = NewLine("spouse");
        spouse.Node.Add<Shadow>().Color = Color.Bytes(255, 0, 255, 180);
        master = Ui.Outline(NewLine("master"), 1);
        petMaster = Ui.Outline(NewLine("pet master"), 1);
        guild = NamePictures.NewMark(around, "guild mark");
        union = NamePictures.NewMark(around, "union mark");
        pictures = new NamePictures(label, around);
    }

    /// <summary>How far the highest line stands above the name; 0 without one.</summary>
    public float Rise { get; private set; }

    /// <summary>Half the width of the widest line above the name.</summary>
    public float Half { get; private set; }

    /// <summary>How far the marks reach from the middle of the name; 0 without any.</summary>
    public float Left { get; private set; }
    public float Right { get; private set; }

    /// <summary>Everything but the name itself.</summary>
    public Group Around { get; }

    /// <summary>There and back through the ten colours, a step each half second.</summary>
    private static Color CycleColor
    {
        get
        {
            // Ten colours give 18 steps, 9 seconds in all: step 10 reads index 8 and step 17 index
            // 1, so neither end shows twice in a row.
            var steps = 2 * (customColors.Length - 1);
            var step = (int)((long)(2 * Clock.Unscaled) % steps);
            return customColors[step < customColors.Length ? step : steps - step];
        }
    }

    public void Show(NameTagLines? given, Color color, in NameSurroundings surroundings)
    {
        var lines = given ?? nothing;
        // Flag 1 glows at all times, any other flag but 0 only while the hero is in PK mode.
        var glows = lines.Flg == GlowingName || (lines.Flg != 0 && surroundings.HeroInPkMode);
        name.Color = glows ? pale : color;
        Recolor(nameOutline, !glows ? plainOutline : surroundings.HeroInPkMode ? pkRed : CycleColor);
        ShowLines(lines, color);

        var size = new Vector2(name.PreferredWidth, Math.Min(name.PreferredHeight, LetterHeight));
        // A hidden nickname keeps its old text, whose width must not count. ShowLines has to run
        // before this, or a new nickname would not be measured yet.
        var widest = Math.Max(size.X, lines.Nick.Length > 0 ? nick.PreferredWidth : 0);
        // Left edge of both marks: -58 for text 80 wide, which leaves 2 units between a mark 16
        // wide and the text, or -78 with a VIP level.
        var left = -widest / 2 - 18 - (lines.Vip >= 1 ? 20 : 0);
        // With text 18 high the guild mark's 12 rows reach from 8 to 20 and the union mark starts
        // at 21, so the two stack without touching.
        SetMark(guild, MarkTextures.Guild(surroundings.Game, lines.GuildMark), left, size.Y - 10);
        SetMark(union, MarkTextures.Union(surroundings.Game, lines.Union, lines.UnionMark), left, size.Y + 3);
        pictures.Show(lines, size);
        Left = guild.Node.Active || union.Node.Active ? -left : 0;
        Right = pictures.RightEdge;
    }

    /// <summary>
    /// The pictures behind the name hang beside the label, not under it, so switching off the
    /// label's node would leave them on screen.
    /// </summary>
    public void Hide() => pictures.Hide();

    private void ShowLines(NameTagLines lines, Color color)
    {
        Rise = Half = 0;
        SetLine(nick, lines.Nick, color, LinePitch);
        // Lines close up where one is missing. With all four, the nickname stands at 20, the
        // custom title at 40, the spouse at 60 and the master at 78.
        var bottom = lines.Nick.Length == 0 ? LinePitch : 2 * LinePitch;
        SetLine(custom, lines.Custom, pale, bottom);
        if (lines.Custom.Length > 0)
        {
            Recolor(customOutline, CycleColor);
            bottom += LinePitch;
        }
        SetLine(spouse, lines.Spouse, color, bottom);
        SetLine(master, lines.Master, color, lines.Spouse.Length == 0 ? bottom : bottom + 18);
        SetLine(petMaster, lines.PetMaster, color, 25);
    }

    private void SetLine(Label line, string text, Color color, float bottom)
    {
        line.Node.Active = text.Length > 0;
        if (text.Length == 0) return;
        line.Text = text;
        line.Color = color;
        line.Rt.Anchored = new Vector2(0, bottom);
        // This is the line's foot, not its top: NameLabel.Above starts 18 over the name's foot, so
        // a Rise of 78 covers 18 to 96.
        Rise = Math.Max(Rise, bottom);
        Half = Math.Max(Half, line.PreferredWidth / 2);
    }

    private static void SetMark(RawImage mark, Texture2D? texture, float x, float bottom)
    {
        mark.Node.Active = texture != null;
        if (texture == null) return;
        mark.Picture = texture;
        Ui.Place(mark.Rt, NameLabel.Foot, Vector2.Zero, new Vector2(x, bottom), new Vector2(texture.Width, texture.Height));
    }

    // Setting an outline's colour builds the text again, even when it is the same.
    private static void Recolor(Outline outline, Color color)
    {
        if (outline.Color != color) outline.Color = color;
    }

    private LocalizedLabel NewLine(string nodeName)
    {
        var line = Ui.Label(around, "", HudLayout.NameFontSize, Color.White, TextAlign.LowerCenter);
        line.Node.Name = nodeName;
        Ui.Place(line.Rt, NameLabel.Foot, NameLabel.Foot, Vector2.Zero, NameLabel.Size);
        return line;
    }
}
