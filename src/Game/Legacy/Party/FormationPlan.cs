using System.Collections;
using System.Text;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The formation that the master of a party or guild has picked, and its members, until it is started.</summary>
internal sealed class FormationPlan
{
    private const int NoParty = 101, NotStanding = 102, StillRunning = 104; // messages
    private const int LongestCommand = 112, Directions = 32;

    private readonly GameClient game;
    private readonly uint[] slots;
    private int picked;

    public FormationPlan(GameClient game, FormationBoard board)
    {
        this.game = game;
        Board = board;
        slots = new uint[board.Slots.Length];
        AutoFill();
    }

    public FormationBoard Board { get; }
    public Formation Formation => Board.Forms[picked];

    /// <summary>Members' ids, the hero's first; 0 in an empty one.</summary>
    public IReadOnlyList<uint> Slots => slots;

    public bool Enough => slots.Count(id => id != 0) >= Board.Least;

    /// <summary>Why the hero may not set up the formation; null when they may.</summary>
    public string? Objection => Board.OfGuild
        ? game.Guild.HeroGuild == 0 || game.Guild.HeroRank != GuildSession.Master ? "เฉพาะหัวหน้ากิลด์เท่านั้นที่ปรับค่ายกลได้" : null
        : game.Dungeon is { PartyIdx: not 0, LeadsParty: false } ? "เฉพาะหัวหน้าปาร์ตี้เท่านั้นที่ปรับค่ายกลได้" : null;

    private uint HeroId => game.Dungeon.HeroId;

    /// <summary>The members who can be placed, without the hero.</summary>
    public IEnumerable<(uint Id, string Name)> Members()
    {
        var all = Board.OfGuild
            ? game.Guild.Members.Select(member => (member.Id, member.Name))
            : game.Dungeon.PartyMembers.Take(PartyMember.Slots).Select(member => (Id: member.Key, Name: member.Value));
        return all.Where(member => member.Id != 0 && member.Id != HeroId);
    }

    public string? MemberName(uint id) => game.World?.NameOf(id) ?? Members().FirstOrDefault(member => member.Id == id).Name;

    public bool IsWoman(uint id) => game.World?.CharacterOf(id)?.Gender == 1;

    public void AutoFill()
    {
        Array.Clear(slots);
        slots[0] = HeroId;
        foreach (var (i, member) in Members().Take(slots.Length - 1).Index()) slots[i + 1] = member.Id;
    }

    public void Place(int slot, uint id) => slots[slot] = id;

    /// <param name="by">1 for the next formation, -1 for the one before.</param>
    public void Step(int by)
    {
        picked = (picked + by + Board.Forms.Count) % Board.Forms.Count;
        AutoFill();
    }

    /// <summary>The server grants the formation because of the command, so that is sent first, and even when the tactic can't be.</summary>
    public IEnumerator Start(GameSystems hub)
    {
        while (!game.Chat.CanSendCommand) yield return null;
        var command = new StringBuilder($".kk {(Board.OfGuild ? 1 : 0)} {Formation.Number}");
        foreach (var id in slots)
            if (id != 0 && id != HeroId && command.Length <= LongestCommand) command.Append($" {id:x}");
        game.Chat.Command(command.ToString());

        var world = hub.WorldView;
        world?.HeroMoveStop();
        if (game.Dungeon.PartyIdx == 0) Refuse(NoParty);
        else if (game.LiveMisc.PartyTactic != 0) Refuse(StillRunning);
        else if (world?.HeroStandingForTactic == false) Refuse(NotStanding);
        else
        {
            var facing = world?.HeroAngleDeg ?? 0;
            var turn = Math.Clamp(facing - MathF.Floor(facing / 360) * 360, 0, 360) / 360;
            game.Dungeon.StartTactic(Formation.Number, (byte)(turn * Directions));
        }

        void Refuse(int message) => GameMessages.Line(ItemDb.Msg(message));
    }
}
