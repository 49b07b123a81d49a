using VQ.Actors;
using VQ.World;
using Visual = VQ.Data.SkillFxInfo.Visual;

namespace VQ.Game.Effects;

/// <summary>One visual of an effect script from the moment it is seen: a model, a light, or an afterimage of the caster.</summary>
internal sealed class FxVisual : IDisposable
{
    private const float MsPerSecond = 1000;
    private const float LeastLight = 0.1f;      // metres that it reaches
    private const float SlopeReach = 150;       // cm to each side

    private readonly Visual visual;
    private readonly FxCast cast;
    private readonly ActorBase? anchor;
    private readonly Quaternion rotation;
    private readonly Vector3 offset, origin;
    private readonly Node node;
    private readonly EffectModels models;
    private readonly ActorModel? model;
    private readonly Afterimage? afterimage;
    private readonly PropertyBlock? own;
    private readonly bool belongsToActor;

    /// <param name="package">What its model comes from; the hold on it passes to the model. Null for lights and afterimages.</param>
    /// <param name="lasts">Whether the effect stays until it is removed.</param>
    /// <param name="belongsToActor">
    /// Whether the effect belongs to its caster and not to a skill. It is then hidden together with the caster.
    /// </param>
    public FxVisual(Visual visual, FxCast cast, Node root, EffectModels models, PackageAsset? package, bool lasts, bool belongsToActor)
    {
        this.belongsToActor = belongsToActor;
        this.visual = visual;
        this.cast = cast;
        this.models = models;
        anchor = visual.caster ? cast.Caster : cast.Target;
        rotation = visual.coordinate switch
        {
            1 => anchor?.Root.WorldRotation ?? Quaternion.Identity,
            2 => cast.Caster.Root.WorldRotation,
            _ => Quaternion.Identity,
        };
        offset = Vector3.Transform(Cm.ToScene(Triple(visual.pos, default)), rotation);
        origin = (anchor?.Root.WorldPosition ?? cast.Pivot) + offset;

        if (package != null) node = (model = models.Take(visual.model ?? "", package, lasts)).Node;
        else if (IsAfterimage(visual)) node = (afterimage = new(root, cast.Caster.Model!)).Node;
        else
        {
            node = new Node("Skill light", root);
            node.Add<PointLight>().Range = MathF.Max(visual.radius / 100, LeastLight);
        }
        node.Place(origin, rotation);
        node.Scale = Triple(visual.scale, Vector3.One);
        if (model != null || visual.fadeMs > 0 || visual.alpha < 1) own = OwnValuesOf(node);
        Update(0);
    }

    /// <summary>A picture of the caster takes the place of a model.</summary>
    public static bool IsAfterimage(Visual visual) => visual.model == "operator";

    /// <summary>Seconds for which it is seen.</summary>
    /// <param name="end">The script's last frame.</param>
    public static double Lifetime(Visual visual, int end) =>
        Math.Max(SkillFxInfo.Seconds((visual.stop < 0 ? end : visual.stop) - visual.frame), 0.1);

    /// <param name="since">Seconds since it was first seen.</param>
    public static float AlphaAt(Visual visual, double since)
    {
        if (visual.fadeMs <= 0) return visual.alpha;
        var share = Share(since, visual.fadeFrame - visual.frame, visual.fadeMs);
        return visual.alpha * (visual.fadeIn ? share : 1 - share);
    }

    /// <param name="since">Seconds since it was first seen.</param>
    public void Update(double since)
    {
        node.Active = !belongsToActor || cast.Caster.Shown;
        if (!node.Active) return;
        model?.ShowWhenTextured();
        if (visual.fadeMs > 0 || visual.alpha < 1) own?.Set("_Color", Color.White.WithAlpha(AlphaAt(visual, since)));
        if (visual.linked && anchor != null) node.Position = anchor.Root.WorldPosition + offset;
        if (visual.moveMs > 0) node.Position = Vector3.Lerp(origin, Goal(), Share(since, visual.moveFrame - visual.frame, visual.moveMs));
        if (model != null && WorldScene.I?.Grid is { } grid) LieOn(grid);
    }

    public void Dispose()
    {
        if (model != null) models.GiveBack(model);
        else if (afterimage != null) afterimage.Dispose();
        else node.Destroy();
    }

    /// <summary>Rings and waves run over the ground: laid flat, they would sink into a slope.</summary>
    private void LieOn(WalkGrid grid)
    {
        var at = node.WorldPosition;
        var slope = grid.SlopeAt(at.X * 100, at.Z * 100, SlopeReach);
        own!.Set("_Slope", new Vector4(slope, -Vector2.Dot(slope, new(at.X, at.Z)), at.Y));
    }

    private static PropertyBlock OwnValuesOf(Node node)
    {
        var own = new PropertyBlock();
        var renderers = new List<Renderer>();
        node.All(renderers);
        foreach (var renderer in renderers) renderer.OwnValues = own;
        return own;
    }

    private Vector3 Goal()
    {
        var end = visual.toward == 0 ? origin : cast.Target?.Root.WorldPosition ?? cast.Pivot;
        return end + Vector3.Transform(Cm.ToScene(Triple(visual.dest, default)), rotation);
    }

    private static float Share(double since, int fromFrame, int ms) =>
        (float)Math.Clamp((since - SkillFxInfo.Seconds(fromFrame)) * MsPerSecond / ms, 0, 1);

    private static Vector3 Triple(float[]? values, Vector3 otherwise) => values is [var x, var y, var z] ? new(x, y, z) : otherwise;
}
