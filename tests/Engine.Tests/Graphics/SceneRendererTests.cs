/*
 * Draws small scenes with real OpenGL and compares single pixels of the result. Each test opens a
 * Studio, adds cards, boxes or skinned bodies with a material, calls Draw and reads the picture,
 * whose middle is (100, 100) with y counting upwards. Exact comparisons serve for plain colours,
 * Near for blended ones. Expected values follow from the distances, queues and colours set up in
 * the same test, so moving a card or the camera means working out the pixels again.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public class SceneRendererTests
{
    /// <summary>
    /// Packed with red in the lowest byte and alpha in the highest.
    /// </summary>
    private const uint Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000, Yellow = 0xFF00FFFF, Cyan = 0xFFFFFF00, Grey = 0xFF808080;

    [GpuFact]
    public void A_lettered_box_reads_the_right_way_round_from_every_side()
    {
        using var studio = new Studio();
        using var letter = Texture2D.Decode(Studio.LetterF(), mips: true)!;
        var paint = Studio.Paint(Color.White);
        paint.MainTexture = letter;
        var box = studio.Add(Studio.Box(Red, Green, Blue, Yellow, Cyan, Grey), paint);
        studio.Camera.Orthographic = true;
        // Half the height of the view: one metre fills the 200 pixels.
        studio.Camera.Size = 0.5f;

        // Where the camera stands, how it is turned, and the colour of the side that it must see.
        (Vector3 From, float Yaw, float Pitch, uint Color)[] views =
        [
            (new(0, 0, -3), 0, 0, Red),
            (new(3, 0, 0), -90, 0, Green),
            (new(0, 0, 3), 180, 0, Blue),
            (new(-3, 0, 0), 90, 0, Yellow),
            (new(0, 3, 0), 0, 90, Cyan),
            (new(0, -3, 0), 0, -90, Grey),
        ];
        foreach (var (from, yaw, pitch, color) in views)
        {
            studio.Camera.Node.Place(from,
                Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), 0));
            var picture = studio.Draw($"box_{yaw}_{pitch}");
            Assert.Equal(Color.FromPacked(color), picture[10, 10]);
            Assert.Equal(Color.Black, picture[74, 40]);         // the stem, down to the left
            Assert.Equal(Color.Black, picture[140, 158]);       // the long arm, up to the right
            Assert.Equal(Color.FromPacked(color), picture[140, 100]);
            Assert.Equal(Color.FromPacked(color), picture[140, 40]);
        }

        // A negative scale reverses the winding of the triangles. If culling didn't allow for
        // that, the inside of the blue far side would show instead of the red one.
        box.Node.Scale = new Vector3(-1, 1, 1);
        studio.Camera.Node.Place(new Vector3(0, 0, -3), Quaternion.Identity);
        var mirrored = studio.Draw("box_mirrored");
        Assert.Equal(Color.Black, mirrored[125, 40]);       // the stem has changed sides, the outside is still outside
        Assert.Equal(Color.FromPacked(Red), mirrored[74, 40]);
    }

    [GpuFact]
    public void Queues_go_before_distance_and_see_through_things_are_drawn_from_far_to_near()
    {
        using var studio = new Studio();
        studio.Camera.Node.Position = new Vector3(0, 0, -10);
        studio.Camera.Background = Color.Black;
        void Card(Color color, float z, int queue, int source, int target, float x = 0)
        {
            var paint = Studio.Paint(color);
            paint.Queue = queue;
            paint.Set("_SrcBlend", source);
            paint.Set("_DstBlend", target);
            // Only solid cards write depth. The red one at x 4 needs it to hide the white one,
            // which is drawn later but stands behind it.
            paint.Set("_ZWrite", queue <= 2500 ? 1 : 0);
            studio.Add(Studio.Card(2, 4), paint, new Vector3(x, 0, z));
        }
        // Made near to far, so that only sorting can bring them into order.
        Card(new Color(0, 0, 1, 0.5f), 0, 3000, 5, 10);
        Card(new Color(1, 0, 0, 0.5f), 1, 3000, 5, 10);
        Card(new Color(0, 0.25f, 0, 1), 2, 3050, 5, 1);
        Card(new Color(0, 1, 0, 0.3f), 3, 2000, 1, 0);                      // solid whatever its alpha
        Card(new Color(1, 1, 1), -1, 3050, 5, 1, x: 4);
        Card(new Color(1, 0, 0), -2, 2000, 1, 0, x: 4);                     // hides what comes later behind it

        var picture = studio.Draw();
        // Green (0, 1, 0) goes first, half red makes it (0.5, 0.5, 0), half blue (0.25, 0.25,
        // 0.5), and the light of the later queue adds 0.25 green. By distance alone that light
        // would come before red and blue and be dimmed by both.
        Near(new Color(0.25f, 0.5f, 0.5f), picture[100, 100]);
        // Near ignores alpha, so it is checked here: neither the 0.3 of the solid card nor the
        // blending may end up in the picture.
        Assert.Equal(1, picture[100, 100].A);
        Near(new Color(1, 0, 0), picture[175, 100]);
        Near(Color.Black, picture[10, 100]);
    }

    [GpuFact]
    public void Lights_of_one_material_stay_behind_and_before_the_mist_between_them_and_keep_their_own_colours()
    {
        using var studio = new Studio();
        studio.Camera.Background = Color.Black;
        Material Paint(Color color, int target)
        {
            var paint = Studio.Paint(color);
            paint.Queue = 3050;
            paint.Set("_SrcBlend", 5);
            paint.Set("_DstBlend", target);
            paint.Set("_ZWrite", 0);
            return paint;
        }
        var (light, other, mist) = (Paint(new Color(0.4f, 0, 0), 1), Paint(new Color(0, 0.2f, 0), 1), Paint(new Color(0, 0, 1, 0.5f), 10));
        var card = Studio.Card(20, 20);
        // Replaces the colour for the renderers that carry it, while the material itself stays
        // red.
        var green = new PropertyBlock();
        green.Set("_Color", new Color(0, 0.4f, 0));
        // The two lights alternate, which invites a renderer to group them by material. That
        // changes nothing on one side of the mist, but none may cross it. Red must be 0.2 + 0.4 =
        // 0.6; green comes to 0.3 + 1 and is cut off at 1.
        foreach (var (paint, own, z) in new[]
        {
            (light, null, 9), (other, null, 8), (light, green, 7), (mist, null, 6), (light, green, 5), (other, null, 4), (light, null, 3),
            (light, green, 2),
        })
            studio.Add(card, paint, new Vector3(0, 0, z)).OwnValues = own;

        // Behind the mist (0.4, 0.6, 0), of which half is left; before it (0.4, 1, 0).
        Near(new Color(0.6f, 1, 0.5f), studio.Draw()[100, 100]);
    }

    [GpuFact]
    public void A_picture_of_one_renderer_alone_stays_off_a_line_of_the_same_material()
    {
        using var studio = new Studio();
        studio.Camera.Background = Color.Black;
        using var red = new Texture2D(new Picture(1, 1, [255, 0, 0, 255]));
        var paint = Studio.Paint(Color.White);
        paint.Queue = 3000;
        paint.Set("_Cull", 0);
        var own = new PropertyBlock();
        own.Set("_MainTex", red);
        // The card's own texture covers that of a material which the line uses too. If it stayed
        // bound because the material is the same, the line would turn red.
        studio.Add(Studio.Card(1, 4), paint, new Vector3(-1, 0, 6)).OwnValues = own;
        var line = new Node("line").Add<LineRenderer>();
        line.Material = paint;
        line.Width = 1;
        line.SetPoints([new(1, -2, 5), new(1, 2, 5)]);

        for (var frame = 0; frame < 2; frame++)     // in the second one the line's program has the material's values already
        {
            var picture = studio.Draw();
            Near(new Color(1, 0, 0), picture[70, 100]);
            Near(Color.White, picture[134, 100]);
        }
    }

    [GpuFact]
    public void Fog_grows_evenly_with_the_distance_and_spares_what_glows()
    {
        using var studio = new Studio();
        Fog.Enabled = true;
        Fog.Color = Color.White;
        Fog.Start = 10;
        Fog.End = 30;
        var paint = Studio.Paint(Color.Black);
        var clear = Studio.Paint(Color.Black);
        clear.Set("_FogMul", 0);
        // Each card grows with its distance, so all look equally large. Fog from 10 to 30 gives
        // none at 5, (20 - 10) / 20 = half at 20, and full white at 40.
        foreach (var (z, x) in new[] { (5f, -1.5f), (20f, 0f), (40f, 12f) })
            studio.Add(Studio.Card(z / 5, z / 5), paint, new Vector3(x, 0, z));
        // As far away as the white card, but its material switches the fog off.
        studio.Add(Studio.Card(8, 8), clear, new Vector3(0, -12, 40));

        var picture = studio.Draw();
        Near(Color.Black, picture[50, 100]);
        Near(new Color(0.5f, 0.5f, 0.5f), picture[100, 100]);
        Near(Color.White, picture[152, 100]);
        Near(Color.Black, picture[100, 48]);
    }

    [GpuFact]
    public void Leaves_and_walls_before_the_player_whom_the_camera_follows_fade_but_the_floor_stays()
    {
        using var studio = new Studio();
        var hedge = Studio.Paint(new Color(0, 1, 0));
        studio.Add(Studio.Card(16, 8), hedge, new Vector3(0, 0, 5));
        studio.Add(Studio.Card(100, 100), Studio.Paint(Color.White), new Vector3(0, 0, 11));
        Near(new Color(0, 1, 0), studio.Draw()[100, 100]);

        // The subject is now 10 away, so the hedge at 5 stands before it and the white card at 11
        // behind it.
        studio.Camera.SubjectDistance = 10;
        var wall = studio.Draw();
        Near(new Color(0, 1, 0), wall[100, 72]);    // below the subject's knees
        // Changes the hedge's material for the second picture only; both ways of drawing must open
        // the same gap.
        hedge.SetKeyword("VQ_CUTOUT", true);
        foreach (var picture in (Picture[])[wall, studio.Draw()])
        {
            Near(Color.White, picture[100, 100]);
            // The gap is limited to the surroundings of the subject: 60 pixels to the side the
            // hedge still stands.
            Near(new Color(0, 1, 0), picture[160, 100]);
        }
    }

    [GpuFact]
    public void A_sky_of_meshes_goes_with_the_camera_behind_everything_and_clear_of_the_fog()
    {
        using var studio = new Studio();
        Fog.Enabled = true;
        Fog.Color = Color.White;
        Fog.Start = 0;
        Fog.End = 20;
        var sky = Studio.Paint(new Color(0, 0, 1), "VQ/Sky");
        sky.Set("_ZWrite", 0);
        var dome = Studio.Card(2000, 2000);
        // So large that the bounds never take the dome out of view, wherever the camera is.
        dome.Bounds = new Bounds(Vector3.Zero, new Vector3(500_000));
        studio.Add(dome, sky, new Vector3(0, 0, 900));
        var clear = Studio.Paint(new Color(1, 0, 0));
        clear.Set("_FogMul", 0);
        studio.Add(Studio.Card(20, 20), clear, new Vector3(3000, 20, 40));
        // The dome is 900 away and must show in spite of this limit. It is also 2000 wide around x
        // 0, so the camera at x 3000 sees it only if it moves along.
        studio.Camera.Far = 50;
        // Looks up by 0.45, close to atan(20 / 40) = 0.46, which brings the red card to the middle
        // of the picture.
        studio.Camera.Node.Place(new Vector3(3000, 0, 0), Quaternion.CreateFromYawPitchRoll(0, -0.45f, 0));

        var picture = studio.Draw();
        Near(new Color(1, 0, 0), picture[100, 100]);
        Near(new Color(0, 0, 1), picture[20, 150]);
    }

    [GpuFact]
    public void Skin_follows_its_bones_alone_with_weights_as_they_are()
    {
        using var studio = new Studio();
        studio.Camera.Orthographic = true;
        studio.Camera.Size = 5;
        studio.Camera.Node.Position = new Vector3(0, 0, -10);
        var mesh = Studio.Card();
        var full = Vector4.UnitX;
        var light = new Vector4(0.25f, 0.5f, 0, 0);         // 0.75 in all, the heavier one last
        // Vertices 0 and 1 hang on bone 0 alone. For 2 and 3, bone 1 has the weight 0.25 and bone
        // 0 the weight 0.5.
        mesh.SetBones([0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0], [full, full, light, light]);
        // Cancels the height of 1 at which both bones stand.
        mesh.BindPoses = [Matrix4x4.CreateTranslation(0, -1, 0), Matrix4x4.CreateTranslation(0, -1, 0)];

        // Far away and enlarged on purpose: neither may affect the skin, which gets its place from
        // the bones.
        var body = new Node("body") { Position = new Vector3(-100, 0, 0), Scale = new Vector3(7) };
        var skin = body.Add<SkinnedRenderer>();
        skin.Mesh = mesh;
        skin.Material = new Material(Shader.Find("VQ/Actor")!);
        skin.Bones = [new Node("a") { Position = new Vector3(0, 1, 0) }, new Node("b") { Position = new Vector3(4, 1, 0) }];
        studio.Draw();
        Assert.False(skin.Seen);    // its bounds went with its node

        // In the node's space: 100 / 7 times the scale 7, less the position 100, puts the bounds
        // at the origin, where the skin is drawn.
        skin.LocalBounds = new Bounds(new Vector3(100 / 7f, 0, 0), Vector3.One);
        var picture = studio.Draw();
        Assert.True(skin.Seen);
        // From -0.5 to 0.75 x 0.5 + a quarter of the second bone's 4 metres; 20 pixels a metre.
        Assert.NotEqual(Color.Black, picture[92, 100]);
        Assert.NotEqual(Color.Black, picture[125, 100]);
        Assert.Equal(Color.Black, picture[86, 100]);
        // The right edge is at 0.75 x 0.5 + 1 = 1.375 metres, pixel 127.5. Weights scaled up to a
        // sum of 1 would move it to about 137 and colour this pixel.
        Assert.Equal(Color.Black, picture[130, 100]);

        using var pose = skin.Snapshot();
        var copy = studio.Add(pose, skin.Material);
        // The snapshot is in the space of the skin's node, so it needs the same position, rotation
        // and scale to give the identical picture.
        copy.Node.Place(body.Position, body.Rotation);
        copy.Node.Scale = body.Scale;
        skin.Enabled = false;
        Assert.Equal(picture.Pixels, studio.Draw("snapshot").Pixels);
    }

    [GpuFact]
    public void Meshes_and_textures_survive_a_new_window()
    {
        var card = Studio.Card();
        card.Release();
        var texture = new Texture2D(1, 1);
        texture.SetPixels([Green]);
        var paint = Studio.Paint(Color.White);
        paint.MainTexture = texture;
        // Each pass closes its studio at the end, so the next one has to upload mesh and texture
        // again from what they have kept.
        for (var window = 0; window < 3; window++)
        {
            using var studio = new Studio();
            studio.Add(card, paint, new Vector3(0, 0, 1));
            Assert.Equal(Color.FromPacked(Green), studio.Draw()[100, 100]);
        }
        // No studio is open any more; disposing must work without one.
        card.Dispose();
        texture.Dispose();
    }

    [GpuFact]
    public void A_crowd_needs_more_bones_than_one_list_holds()
    {
        using var studio = new Studio();
        studio.Camera.Node.Position = new Vector3(0, 0, -4);
        var mesh = Studio.Card();
        ushort last = 8999;
        // All four vertices use the highest index, so a list that was cut short would show at
        // once.
        mesh.SetBones([.. Enumerable.Repeat(last, 16)], [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX, Vector4.UnitX]);
        mesh.BindPoses = [.. Enumerable.Repeat(Matrix4x4.Identity, last + 1)];
        for (var i = -1; i <= 1; i++)
        {
            var skin = new Node("body").Add<SkinnedRenderer>();
            skin.Mesh = mesh;
            skin.Material = Studio.Paint(Color.White);
            // 9000 bones for each of three bodies, 27,000 in all. If a body read another one's
            // part, its card would land in the wrong place and one of the three spots would stay
            // black.
            skin.Bones = [.. Enumerable.Repeat(new Node("bone") { Position = new Vector3(i * 1.3f, 0, 0) }, last + 1)];
        }
        var picture = studio.Draw();
        foreach (var x in new[] { 44, 100, 156 }) Assert.Equal(Color.White, picture[x, 100]);
        Assert.Equal(Color.Black, picture[72, 100]);
    }

    [GpuFact]
    public void Slices_of_a_texture_array_have_separate_mip_levels()
    {
        using var studio = new Studio();
        using var array = new TextureArray(64, 3);
        uint[] Filled(uint color) => [.. Enumerable.Repeat(color, 64 * 64)];
        array.SetPixels(0, Filled(Red));
        // Slice 1 stays unfilled. If small levels merged neighbouring slices, as those of a 3D
        // texture do, neither colour would come out pure.
        array.SetPixels(2, Filled(Green));
        array.Apply(makeMips: true);
        var ground = new Material(Shader.Find("VQ/TerrainTiles")!);
        ground.Set("_TileArr", array);
        studio.Camera.Node.Position = new Vector3(0, 0, -50);      // so far that only small levels are read
        foreach (var slice in new[] { 0, 2 })
        {
            var card = Studio.Card(20, 20);
            card.SetUv([new Vector3(0, 0, slice), new(0, 1, slice), new(1, 1, slice), new(1, 0, slice)]);
            studio.Add(card, ground, new Vector3(slice == 0 ? -10 : 10, 0, 0));
        }
        var picture = studio.Draw();
        Assert.Equal(Color.FromPacked(Red), picture[80, 100]);
        Assert.Equal(Color.FromPacked(Green), picture[120, 100]);

        array.SetPixels(2, Filled(Blue));
        // New pixels don't show before Apply.
        Assert.Equal(Color.FromPacked(Green), studio.Draw()[120, 100]);
        array.Apply(makeMips: true);
        Assert.Equal(Color.FromPacked(Blue), studio.Draw()[120, 100]);
    }

    [GpuFact]
    [LogsErrors("Test/Faulty")]
    public void A_shader_that_does_not_compile_is_logged_and_shows_a_pattern()
    {
        using var packaged = new PackagedFolder();
        packaged.Write("Shaders/Test/Faulty.glsl",
            "#include \"Surface\"\nuniform vec4 _Own = vec4(1.0, 2.0, 3.0, 4.5);\nvoid main() { nonsense }"u8);
        using var studio = new Studio();
        var shader = Shader.Find("Test/Faulty")!;
        // Names and default values are known although the shader can't compile, both from its own
        // text and from the included Surface.
        Assert.True(shader.Has("_Own"));
        Assert.True(shader.Has("_Color"));
        Assert.False(shader.Has("_Cull"));
        Assert.Equal(new Vector4(1, 2, 3, 4.5f), new Material(shader).GetVector("_Own"));
        Assert.False(shader.Supported);

        studio.Add(Studio.Card(), new Material(shader), new Vector3(0, 0, 1));
        var picture = studio.Draw();
        // Two points, because one of them may fall on the other colour of the pattern.
        Assert.Contains(new Color(1, 0, 1), new[] { picture[100, 100], picture[108, 100] });
        // Single: the failure is reported once, not again for each use.
        Assert.Contains("Test/Faulty", Assert.Single(packaged.Complaints));
        Assert.Null(Shader.Find("Test/Missing"));
        Assert.Contains("missing shader Test/Missing", packaged.Complaints[^1]);
    }

    /// <summary>
    /// Leaves alpha out and allows a distance of 0.02, about five steps of an 8-bit channel, for
    /// rounding in blending.
    /// </summary>
    private static void Near(Color expected, Color actual) =>
        Assert.True(Vector4.Distance(expected.ToVector() with { W = 0 }, actual.ToVector() with { W = 0 }) < 0.02f,
            $"expected {expected}, the picture has {actual}");
}
