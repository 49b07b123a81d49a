/*
 * Keeps one weather model at the main camera's position and swaps it when the map, the weather
 * state or the snow option asks for another. Step compares the wanted name with weatherShown,
 * drops the old model and starts LoadWeather. Loading spans frames, so the wanted name may change
 * meanwhile; LoadWeather therefore checks it again before it shows anything.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Effects;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Snow and petals fall around the camera.</summary>
internal sealed class Weather(Visit visit)
{
    private static readonly string?[] weatherModels = [null, "snow", "login_flower01"];     // by the server's state

    /// <summary>
    /// The snow option is read again at most once a second, so a change may show that much later.
    /// </summary>
    private double nextWeatherCheck;
    private bool noSnow;
    private ActorModel? weatherModel;
    private string? weatherShown, weatherLoading;       // what is wanted now, and what is on its way

    /// <summary>For tests.</summary>
    public string WeatherShown => weatherModel != null ? weatherShown! : weatherLoading != null ? $"{weatherLoading} (loading)" : "none";

    /// <summary>The model of a map's weather; null for a clear sky.</summary>
    public static string? WeatherEffect(int map, int state, bool hideSnow)
    {
        // The festival town overrides any state, a winter town only state 0. Hiding snow affects
        // only state 1, so petals still fall; a state outside the list gives null.
        if (map == MapLoader.FestivalTown) state = 1;
        else if (state == 0 && MapLoader.IsWinterTown(map)) state = 1;
        return state == 1 && hideSnow ? null : weatherModels.ElementAtOrDefault(state);
    }

    public void Step()
    {
        if (Clock.Unscaled >= nextWeatherCheck)
        {
            nextWeatherCheck = Clock.Unscaled + 1;
            noSnow = GameOptions.NoSnow;
        }
        var wanted = WeatherEffect(visit.MapNum, visit.Game.Misc.Weather, noSnow);
        if (wanted != weatherShown)
        {
            weatherModel?.Node.Destroy();
            weatherModel = null;
            weatherShown = wanted;
            // If snow is wanted again while its first load is still running, that load is used and
            // no second one starts.
            if (wanted != null && wanted != weatherLoading) visit.Sync.Start(LoadWeather(wanted));
        }
        if (weatherModel == null) return;
        weatherModel.ShowWhenTextured();
        if (Camera.Main is { } camera) weatherModel.Node.WorldPosition = camera.Node.WorldPosition;
    }

    private IEnumerator LoadWeather(string name)
    {
        weatherLoading = name;
        PackageAsset? package = null;
        yield return ActorAssets.Load(EffectModels.PathOf(name), loaded => package = loaded);
        // A later load may have put its own name here, which must not be cleared.
        if (weatherLoading == name) weatherLoading = null;
        // After a failed load weatherShown keeps the name, so Step doesn't try again until the
        // wanted weather changes.
        if (package == null) yield break;
        // The package either goes to the model or is released here, when the visit is over, other
        // weather is wanted or a model is already there.
        if (!visit.Over && name == weatherShown && weatherModel == null)
            weatherModel = visit.Visuals.Models.Take(name, package, loop: true);
        else ActorAssets.Release(package);
    }
}
