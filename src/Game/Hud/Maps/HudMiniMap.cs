using System.Runtime.InteropServices;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// The map's picture with its people, the party and the hero. It names whom the mouse is over, and a click walks there. Add
/// it to a node that has its place already.
/// </summary>
public sealed class HudMiniMap : Graphic, IPointerClick
{
    /// <summary>The side of the square that the picture of a whole map shows.</summary>
    public const float MapExtentCm = 51200;

    private const float Inset = 4;
    private const double Interval = 0.1;
    private const float NameReach = 8, MarkerReach = 2;     // from the middle of a marker: in a town they lie everywhere
    private const int MostNames = 3;

    // Lets the markers stand out.
    private static readonly Color terrainShade = new(0.68f, 0.72f, 0.82f);

    private readonly Texture2D? atlas = MapAtlas.Markers;
    private List<Marker> shown = [], fresh = [];
    private RawImage terrain = null!;
    private Label? hoverName;
    private int currentMap = -1;
    private MapArea area = MapArea.Whole;
    private double nextUpdate;
    private (int X, int Z)? lastCoordinates;

    /// <param name="Who">The NPC that it stands for.</param>
    private readonly record struct Marker(string Icon, Vector2 Point, float Degrees = 0, NetActor? Who = null);

    /// <summary>Shows where the hero is, in metres. A minimap that has it is round.</summary>
    public Label? Coordinates { get; set; }

    public float MarkerScale => Math.Clamp(Rt.Width / 144, 1, 2.4f);

    public override Texture? Texture => atlas;

    private static WorldSync? World => HudUxel.Live?.World;

    public static bool MapPicture(int map, out Texture2D? texture, out Rect uv) => MapAtlas.Picture(map, out texture, out uv);

    public static string NpcIcon(int kind) => kind switch
    {
        1 => "WEAPON",
        2 or 3 => "DRESS",
        4 => "DOCTOR",
        5 => "BOOK",
        8 => "MUNPA",
        10 or 84 => "WAREHOUSE",
        11 => "CASTLEMANAGER",
        12 or 13 => "PYOGUK",
        30 or 83 => "LOGIN",
        31 or 81 or 82 => "MAPCHANGE",
        _ => "YEONMU",
    };

    /// <summary>From cm on the map to this node's own space; z runs up the picture.</summary>
    public Vector2 MapPoint(Vector3 position)
    {
        var share = area.ShareOf(position.X, position.Z);
        return Rt.Rect.Min + new Vector2(Inset) + (Rt.Size - new Vector2(2 * Inset)) * share;
    }

    public void PointerClick(PointerEvent e)
    {
        var box = terrain.Rt.Rect;
        if (e.Button != 0 || !terrain.Enabled || !terrain.Rt.FromScreen(e.Position, out var at) || !box.Contains(at)) return;
        if (Coordinates != null && Vector2.Distance(at, box.Center) > box.Width / 2) return;
        if (World is not { } world || world.Blocks.RefuseIfBlocked(HeroActions.Walk)) return;
        if (Rt.FromScreen(e.Position, out var point) && PeopleAt(point, MarkerReach) is [var person, ..])
        {
            world.MoveHeroToPerson(person.Pos);
            return;
        }
        var goal = area.PlaceAt((at - box.Min) / box.Size);
        world.MoveHeroTo(new Vector3(goal.X, 0, goal.Y));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var surround = Ui.Node(Node.Parent!, "map surround");
        surround.Set(Rt.AnchorMin, Rt.AnchorMax, Rt.Pivot, Rt.Anchored, Rt.SizeDelta);
        surround.Index = Node.Index;
        HudLayout.Plate(surround);
        terrain = Ui.Stretch(Ui.Node(surround, "terrain"), Inset, Inset, Inset, Inset).Add<RawImage>();
        terrain.Color = terrainShade;
        terrain.TakesHits = false;
        terrain.Enabled = false;
    }

    protected override void OnFrame()
    {
        if (World is not { } world || Clock.Unscaled < nextUpdate) return;
        nextUpdate = Clock.Unscaled + Interval;
        if (world.MapNum != currentMap) ShowMap(world.MapNum);
        ShowCoordinates(world.HeroPositionCm);
        Collect(world);
        if (!CollectionsMarshal.AsSpan(fresh).SequenceEqual(CollectionsMarshal.AsSpan(shown)))
        {
            (shown, fresh) = (fresh, shown);
            MarkDirty();
        }
        ShowHoverName();
    }

    // With its people, a whole map would stay in memory.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        shown.Clear();
        fresh.Clear();
        MarkDirty();
    }

    protected override void Build(UiMesh mesh)
    {
        foreach (var marker in shown)
        {
            if (atlas != null && MapAtlas.Marker(atlas, marker.Icon, out var uv, out var size))
                AddQuad(mesh, marker.Point, 0.75f * size, marker.Degrees, uv);
            else AddDot(mesh, marker.Point);
        }
    }

    private void ShowMap(int map)
    {
        currentMap = map;
        area = MapAtlas.AreaOf(map);
        terrain.Enabled = MapPicture(map, out var texture, out var uv);
        terrain.Picture = texture;
        terrain.Uv = uv;
    }

    private void ShowCoordinates(Vector3 heroCm)
    {
        var metres = (X: (int)MathF.Floor(heroCm.X / 100), Z: (int)MathF.Floor(heroCm.Z / 100));
        if (Coordinates == null || metres == lastCoordinates) return;
        lastCoordinates = metres;
        Coordinates.Text = $"{metres.X}, {metres.Z}";
    }

    private void Collect(WorldSync world)
    {
        fresh.Clear();
        CollectNpcs(world.MapActors);
        CollectNpcs(world.MapStaticActors);
        if (HudPanel.Game is { } game)
            foreach (var member in game.Dungeon.PartyRoster.Values)
                if (member is { Online: true, Life: > 0 } && member.Id != game.Dungeon.HeroId && !IsElsewhere(member.Id, game))
                    fresh.Add(new Marker("PARTYMEMBER", MapPoint(world.Find(member.Id)?.Pos ?? new Vector3(member.X, 0, member.Z))));
        fresh.Add(new Marker("SELF", MapPoint(world.HeroPositionCm), world.HeroAngleDeg - 180));
    }

    // Members on other maps and channels get no marker.
    private static bool IsElsewhere(uint member, GameClient game) =>
        game.World?.Find(member) == null && Systems.GameSystems.I?.Party.Maps.IsElsewhere(member, game) == true;

    private void CollectNpcs(IReadOnlyList<NetActor> actors)
    {
        for (var i = 0; i < actors.Count; i++)
            if (actors[i] is { Npc: not null, Dead: false } npc) fresh.Add(new Marker(NpcIcon(npc.NpcKind), MapPoint(npc.Pos), Who: npc));
    }

    private void ShowHoverName()
    {
        if (!terrain.Enabled || !Input.MousePresent || !Rt.FromScreen(Input.MousePosition, out var mouse) || !Rt.Rect.Contains(mouse)
            || PeopleAt(mouse, NameReach) is not [_, ..] people)
        {
            hoverName?.Enabled = false;
            return;
        }
        hoverName ??= MakeHoverName();
        hoverName.Enabled = true;
        hoverName.Text = string.Join('\n', people.Select(NameOf));
        // Never over the markers that the mouse is pointing at.
        hoverName.Rt.Anchored = new Vector2(0, mouse.Y < Rt.Rect.Center.Y ? Rt.Height / 2 - 16 : 28);
    }

    private Label MakeHoverName()
    {
        // Beside the round mask, which would cut the name off.
        var parent = Node.Parent!.Get<ShapeMask>() == null ? Node : Node.Parent.Parent!;
        var label = Ui.Outline(Ui.Label(parent, "", 16, Ui.Gold, TextAlign.LowerCenter), 1).Verbatim();
        HudKit.Hang(label.Rt, new Vector2(0.5f, 0), 0, 28, Rt.Width, 80);
        FitText.On(label, 16, 10);
        return label;
    }

    /// <summary>Those whose markers lie at a point, the nearest first. In a town the markers lie over each other.</summary>
    /// <param name="reach">Largest distance from the point, in units of a minimap of the usual size.</param>
    private NetActor[] PeopleAt(Vector2 point, float reach) =>
    [
        .. shown.Where(marker => marker.Who != null && Vector2.Distance(marker.Point, point) < reach * MarkerScale)
            .OrderBy(marker => Vector2.Distance(marker.Point, point))
            .Select(marker => marker.Who!).Where(person => NameOf(person) != "").Take(MostNames),
    ];

    private static string NameOf(NetActor npc) => GameLanguage.Name(npc.Npc!.DisplayName is { Length: > 0 } name ? name : npc.Name);

    // A white diamond, from the atlas's upper left corner.
    private void AddDot(UiMesh mesh, Vector2 point)
    {
        var white = atlas == null ? default : new Rect(2f / atlas.Width, 1 - 2f / atlas.Height, 0, 0);
        AddQuad(mesh, point, new Vector2(3 * MathF.Sqrt(2)), 45, white);
    }

    private void AddQuad(UiMesh mesh, Vector2 point, Vector2 size, float degrees, Rect uv)
    {
        mesh.AddQuad(new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y), uv, Color.White.Packed);
        var place = Matrix3x2.CreateScale(MarkerScale) * Matrix3x2.CreateRotation(float.DegreesToRadians(degrees));
        place.Translation = point;
        foreach (ref var corner in mesh.Vertices[^4..]) corner.Position = Vector2.Transform(corner.Position, place);
    }
}
