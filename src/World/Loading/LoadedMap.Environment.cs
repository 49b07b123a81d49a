namespace VQ.World;

// Fog, background and how far one sees.
public sealed partial class LoadedMap
{
    /// <summary>Maps whose fog lies as far away as one can see.</summary>
    public static readonly int[] ClearAirMaps = [MapLoader.FestivalTown];

    private const float NearClip = 1, ShortestSight = 50;       // metres
    private static readonly Color nightArena = new(0.038f, 0.065f, 0.115f);
    private static readonly Color eveningMist = new(0.16f, 0.17f, 0.27f);

    private Node? festivalTown;
    private Material? eveningSky;
    private Material? previousSky;

    /// <summary>Metres, after the player's own setting.</summary>
    private float Sight => MathF.Max(ShortestSight, Info.Sight * Cm.ToMetres * Settings.Int("vq.graphics.sight", 100) / 100);

    /// <summary>Sets up fog, background and view distance for a camera. Called again when the player changes the view distance.</summary>
    public void ApplyEnvironment(Camera? cam)
    {
        if (Info == null) return;
        Fog.Enabled = false;
        if (Info.FogEnabled && Info.FogStart < Info.FogEnd)
        {
            SetFog(Cm.Color(Info.FogColor), Info.FogStart * Cm.ToMetres, Info.FogEnd * Cm.ToMetres);
            if (ClearAirMaps.Contains(MapNum)) (Fog.Start, Fog.End) = (MathF.Max(Fog.Start, Sight * 0.85f), MathF.Max(Fog.End, Sight));
        }
        if (cam == null) return;
        cam.Clear = CameraClear.Color;
        cam.Background = Cm.Color(Info.BackColor);
        cam.Near = NearClip;
        cam.Far = Sight;
        if (MapNum == MapLoader.NightArena)
        {
            cam.Background = nightArena;
            SetFog(nightArena, 35, 165);
        }
        if (MapNum == MapLoader.FestivalTown) ApplyFestival(cam);
    }

    /// <summary>The start town lies in the evening.</summary>
    public void ApplyFestival(Camera cam)
    {
        festivalTown ??= FestivalTown.Open(this, cam);
        if (eveningSky == null && Shader.Find("RererFestival/RererEveningSky") is { } shader)
        {
            eveningSky = new Material(shader, "evening sky");
            Owned.Add(eveningSky);
            previousSky = Sky.Material;
        }
        if (Node.Find("sky") is { } exported) exported.Active = false;
        Sky.Material = eveningSky;
        cam.Clear = CameraClear.Sky;
        SetFog(eveningMist, 48, 165);
    }

    private void PutSkyBack()
    {
        if (eveningSky != null && Sky.Material == eveningSky) Sky.Material = previousSky;
    }

    private static void SetFog(Color color, float start, float end)
    {
        Fog.Enabled = true;
        Fog.Color = color;
        Fog.Start = start;
        Fog.End = end;
    }
}
