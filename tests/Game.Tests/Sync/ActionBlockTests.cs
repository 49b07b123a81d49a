/*
 * Checks when the hero's actions are refused and which lines the player gets to read. A deal with
 * an NPC supplies the block, which covers walking and talking but not using an item. Sync.Blocks
 * gives the reason, and Hud.Lines shows whether it was told.
 */
namespace VQ.Game.Tests.Sync;

/// <summary>Which actions of the hero are blocked, and what the player is told.</summary>
public sealed class ActionBlockTests() : FightTest(static () => { })
{
    private static Vector3 Ahead => new(Place + 300, 0, Place);

    [Fact]
    public void The_player_is_told_once_in_a_while_why_the_hero_is_blocked()
    {
        Client.Npc.StartDeal();
        var blocks = Sync.Blocks;
        Assert.Equal((Txt.BlockedTalking, Txt.BlockedTalking, null),
            (blocks.ReasonFor(HeroActions.Walk), blocks.ReasonFor(HeroActions.Talk), blocks.ReasonFor(HeroActions.UseItem)));
        // A move asked for by code is refused without a word; RefuseIfBlocked is what tells the
        // player.
        Assert.False(Sync.MoveHeroTo(Ahead));
        Assert.Empty(Hud.Lines); // the player hasn't clicked

        // Twenty refusals within two seconds give one line. After three more seconds the next
        // refusal is told again.
        for (var i = 0; i < 20; i++)
        {
            Assert.True(Sync.Blocks.RefuseIfBlocked(HeroActions.Walk));
            Seconds(0.1);
        }
        Assert.Single(Hud.Lines, Txt.SystemPrefix + Txt.BlockedTalking);
        Seconds(3);
        Sync.Blocks.RefuseIfBlocked(HeroActions.Walk);
        Assert.Equal(2, Hud.Lines.Count);

        Client.Npc.EndDeal();
        Assert.Null(Sync.Blocks.ReasonFor(HeroActions.Walk));
        Assert.True(Sync.MoveHeroTo(Ahead));
    }

    [Fact]
    [Engine.Tests.LogsErrors("a routine of")]
    public void An_entry_that_fails_at_its_end_is_told_as_an_error()
    {
        // Makes the entry throw when the map's name is shown.
        Hud.MapNamed = static () => throw new InvalidOperationException("no such frame");
        Sync.Enter(Client, Client.World!);
        Until(() => Sync.Error != null);
        // A failed entry must end its loading too, or the player would wait for it without end.
        Assert.False(Sync.Ready);
        Assert.False(Sync.Loading);
    }

    [Fact]
    public void A_click_on_a_monster_says_that_automatic_attack_is_off()
    {
        var wolf = Monster(Wolf, 100);
        // Turns automatic attack off; the second toggle in the finally block puts it back even if
        // a check fails.
        Sync.ToggleAutoAttackMode();
        try
        {
            Sync.Select(wolf);
            Sync.AttackById(Wolf);
            Assert.False(Sync.AutoAttacking);
            Assert.Single(Hud.Lines, Txt.SystemPrefix + Txt.BlockedPeaceful);
        }
        finally
        {
            Sync.ToggleAutoAttackMode();
        }
    }
}
