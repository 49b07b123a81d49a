namespace VQ.LocalServer;

/// <summary>Counts the requests that a client has sent for its ability buttons, for the order "slotactions".</summary>
internal sealed class SlotActions
{
    private int starts, stops, greetings;

    public static SlotActions Of(Hero hero) => hero.Player.States.Of<SlotActions>();

    /// <param name="art">0 ends it.</param>
    public void CountLightfoot(int art)
    {
        if (art != 0) starts++;
        else stops++;
    }

    public void CountGreeting() => greetings++;

    public override string ToString() => $"slotactions {starts}/{stops}/{greetings}";
}
