namespace VQ.LocalServer;

/// <summary>The desks of parties, duels and party wars.</summary>
public static class PartyDesks
{
    public static void Open(World world, Routes<Hero> routes)
    {
        var parties = new PartyDesk(world);
        var wars = new PartyWarDesk(world, parties);
        new DuelDesk(world, wars).Open(routes); // the first rule: members of one party may duel
        wars.Open(routes);
        parties.Open(routes);
        new InvitationDesk(world, parties).Open(routes);
        new ApplicationDesk(world, parties).Open(routes);
        new PartyNews(world).Open();
        new FormationDesk(world).Open(routes);
        new PartyOrders(world, wars).Open();
    }
}
