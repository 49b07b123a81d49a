/*
 * Passes each lifecycle call of the hub on to the features, one after another in the order in
 * which they were added. The public steps only pack their arguments and name the method to call;
 * the shared loop runs it and contains failures.
 */
using System.Runtime.CompilerServices;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The features in their order. One that throws is logged, and the next one gets its turn all the same.</summary>
internal sealed class FeatureList
{
    private readonly List<Feature> features = [];

    /// <summary>
    /// Returns the feature with its own type, so that the hub can register it and assign it to a
    /// property in one statement.
    /// </summary>
    public T Add<T>(T feature) where T : Feature
    {
        features.Add(feature);
        return feature;
    }

    public void ForgetHero() => Each(0, static (feature, _) => feature.ForgetHero());

    public void Bind(GameClient game) => Each(game, static (feature, game) => feature.Bind(game));

    public void Attach(GameClient game, WorldSync world) => Each((game, world), static (feature, to) => feature.Attach(to.game, to.world));

    public void Show(bool on) => Each(on, static (feature, on) => feature.Show(on));

    public void Tick(GameClient game, WorldSync world) => Each((game, world), static (feature, at) => feature.Tick(at.game, at.world));

    public void Destroy() => Each(0, static (feature, _) => feature.Destroy());

    /// <summary>
    /// Callers leave out the last parameter: the compiler fills in their own name, such as "Tick",
    /// for the report.
    /// </summary>
    private void Each<T>(T argument, Action<Feature, T> step, [CallerMemberName] string method = "")
    {
        // No step may add a feature, because the changed list makes the enumerator throw here,
        // outside the try.
        foreach (var feature in features)
        {
            try
            {
                step(feature, argument);
            }
            catch (Exception e)
            {
                RepeatedErrors.Report(feature, method, $"[VQ] {method} of {feature.GetType().Name} failed", e);
            }
        }
    }
}
