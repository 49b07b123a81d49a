/*
 * Drives the guild windows from Tick. While the hero is in the world, each tick first empties the
 * session's event queue through Handle, then runs the announcer, starts a requested map change,
 * and finally redraws if the session's version has moved. Outside the world it hides the windows
 * and takes no events. Static members give the rest of the game access to the windows through one
 * shared instance.
 */
using VQ.Game.Systems;
using VQ.Net;
using Kind = VQ.Net.GuildSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>Owns the guild's windows, and turns the events of its session into lines, questions and changes of them.</summary>
public sealed partial class LegacyGuild : LegacyKit
{
    private const uint ForHelp = 2; // kind of map change

    private static LegacyGuild? i;

    private readonly GuildMainWindow main;
    private readonly GuildCreateWindow create;
    private readonly GuildLevelWindow level;
    private readonly GuildWarehouseWindow warehouse;
    private readonly GuildMarkWindow mark;
    private readonly TraineeCatalogueWindow catalogue;
    private readonly NoticeAnnouncer announcer = new();
    private int version = -1;

    public LegacyGuild() : base("Legacy guild", WindowOrder)
    {
        main = new(this);
        create = new(this);
        level = new(this);
        warehouse = new(this);
        mark = new(this);
        // Passing create.Close binds the create window at this moment, so it must be assigned
        // earlier.
        catalogue = new(this, applied: create.Close);
    }

    protected override void Tick()
    {
        if (!InWorld() || Game?.World is not { Hero: not null } world)
        {
            Leave();
            return;
        }
        var guild = Game.Guild;
        while (guild.Events.TryDequeue(out var e)) Handle(guild, e);
        announcer.Tick(world, guild);
        if (guild.Sos.Requested)
        {
            Game.ChangeMap((int)guild.Sos.TargetMap, 0, 0, ForHelp);
            guild.Sos.OnTravelStarted();
        }
        // Several events in one tick cost a single redraw here, because the version is compared
        // after the queue has been emptied.
        if (version != guild.Version) Redraw();
        version = guild.Version;
        ItemDialog.KeepAboveBag(Root, warehouse.Open);
    }

    private void Handle(GuildSession guild, GuildSession.Event e)
    {
        switch (e.Kind)
        {
            case Kind.Chat: GuildText.Chat(e.Msg, e.Args); break;
            case Kind.ChatWhole: GameMessages.Line(ChatClass.ToWhole, GuildText.Format(e.Msg, e.Args)); break;
            case Kind.MsgBox: GameMessages.News(GuildText.Format(e.Msg, e.Args)); break;
            case Kind.SosAsk: GameMessages.Request(guild.Sos, GuildText.Format(e.Msg, e.Args), guild.SosAnswer); break;
            // Nothing waits for the player here: CelebrationChecked follows as soon as the news
            // has been handed over.
            case Kind.CelebrationAsk:
                GameMessages.News(ItemDb.Msg(e.Msg));
                guild.Offices.CelebrationChecked();
                break;
            case Kind.Invited: GuildInvitationBox.Ask(guild.Invitation); break;
            // Fill replaces whatever order SortByRank or SortByLevel had set, here with the
            // session's sorted one.
            case Kind.Refresh: main.List.Fill(guild.SortedMembers()); break;
            case Kind.MemberLevels: main.List.Fill(guild.Members); break;
            case Kind.Left:
                main.CloseAll();
                main.Functions.Applicants.ForgetAsking(); // the next guild has others
                warehouse.Close(endDeal: false);
                break;
            case Kind.CloseMain: main.Close(); break;
            case Kind.CloseRankNick: main.Functions.CloseRankAndNickname(); break;
            case Kind.WarehouseClosed: warehouse.Close(endDeal: false); break;
            case Kind.MarkChanged: catalogue.Redraw(); break;
            case Kind.TraineePage: catalogue.ShowPage(); break;
            case Kind.TraineeClose: catalogue.Close(); break;
        }
    }

    // Every event raises the session's version too.
    private void Redraw()
    {
        // The create, mark and catalogue windows are left out; the catalogue is redrawn on
        // MarkChanged instead.
        main.Redraw();
        main.Functions.Redraw();
        level.Redraw();
        warehouse.Redraw();
    }

    /// <summary>
    /// Runs again on every tick spent outside the world, so whatever is added here must bear
    /// repetition.
    /// </summary>
    private void Leave()
    {
        HideAll();
        main.Functions.Applicants.ForgetAsking();
    }
}
