namespace VQ.LocalServer;

/// <summary>
/// The last player who has asked a hero in vain. While a request is open others can't reach the hero, so that after some in a row
/// the same player has to wait.
/// </summary>
internal sealed class RepeatedAsker
{
    private const int MostInARow = 3;
    private const long Pause = 60_000; // ms

    private uint asker;
    private int refusals;
    private long lastRefusal;

    public bool MustWait(Hero by, long now) => by.Id == asker && refusals >= MostInARow && now - lastRefusal < Pause;

    public void OnRefused(Hero by, long now)
    {
        refusals = by.Id == asker && now - lastRefusal < Pause ? refusals + 1 : 1;
        asker = by.Id;
        lastRefusal = now;
    }

    public void OnAccepted() => refusals = 0;
}
