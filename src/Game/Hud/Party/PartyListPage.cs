/*
 * Lists the party's state as rows with buttons, drawn from the dungeon session. Without a party,
 * DrawWaysIn offers an open invitation, founding and searching; within one, DrawParty shows the
 * members and what the hero may do. Buttons that send something are wrapped by Request, or by
 * Confirmed where the player must agree first.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The party as rows of the systems window, with all that the hero may do about it.</summary>
internal sealed class PartyListPage(HudUxel hud) : SystemsPage("ปาร์ตี้", MenuSymbol.Shape.Group)
{
    public override int Version(GameClient game) => game.Dungeon.SteadyVersion;

    protected override void DrawRows(SystemRows rows, GameClient game)
    {
        var party = game.Dungeon;
        if (party.PartyIdx == 0) DrawWaysIn(rows, party);
        else DrawParty(rows, party, game.World!);
        if (party.PartyNotice != "") rows.SystemLine(party.PartyNotice);
    }

    private void DrawWaysIn(SystemRows rows, DungeonSession party)
    {
        if (party.InvitationParty != 0)
        {
            rows.SystemLine(GameText.Sentence($"{party.PartyInviter} เชิญเข้าปาร์ตี้"));
            rows.SystemRowButton("เข้าร่วม", Request(() => party.AnswerParty(true)));
            rows.SystemRowButton("ปฏิเสธ", Request(() => party.AnswerParty(false)));
        }
        rows.SystemRowButton("สร้างปาร์ตี้", hud.OpenPartyIcon, !party.PartyPending);
        rows.SystemRowButton("ค้นหาปาร์ตี้", hud.OpenPartyMatching);
    }

    private void DrawParty(SystemRows rows, DungeonSession party, WorldSession world)
    {
        var leads = party.LeadsParty;
        rows.SystemLine($"ปาร์ตี้ #{party.PartyIdx}");
        // An applicant is shown to the leader alone; id 0 means that nobody has applied.
        if (leads && party.Applicant != 0)
        {
            rows.SystemLine(GameText.Sentence($"{party.ApplicantName} ขอเข้าร่วม"));
            rows.SystemRowButton("รับเข้าปาร์ตี้", Request(() => party.AnswerApplication(true)));
            rows.SystemRowButton("ปฏิเสธคำขอ", Request(() => party.AnswerApplication(false)));
        }
        foreach (var (id, name) in party.PartyMembers)
        {
            rows.SystemLine(id == party.PartyMaster ? $"{name} · หัวหน้าปาร์ตี้" : name);
            // Other members get no buttons here, and the leader gets none on their own row.
            if (!leads || id == party.HeroId) continue;
            // The lambdas capture this pass's id, so the button acts on the member it stands
            // under.
            rows.SystemRowButton("มอบหัวหน้าปาร์ตี้", Confirmed($"มอบหัวหน้าให้ {name}?", () => party.ManageMember(id, transfer: true)));
            rows.SystemRowButton("นำออกจากปาร์ตี้", Confirmed($"นำ {name} ออกจากปาร์ตี้?", () => party.ManageMember(id, transfer: false)));
        }
        // Offers an invitation for players among the world's objects who are neither the hero nor
        // members already. The buttons stay in a full party, but are disabled.
        foreach (var other in world.Objects.Values)
            if (leads && other.Kind == WorldObjectKind.Player && other.Id != party.HeroId && !party.PartyMembers.ContainsKey(other.Id))
                rows.SystemRowButton(GameText.Sentence($"เชิญ {other.Name}"), Request(() => party.InviteMember(other.Id)),
                    party.PartyMembers.Count < PartyMember.Slots);
        // Disbanding and leaving send the same LeaveParty; the leader merely sees another wording.
        var leave = leads ? "ยุบปาร์ตี้" : "ออกจากปาร์ตี้";
        rows.SystemRowButton(leave, Confirmed($"{leave}?", party.LeaveParty), party.PartyMaster != 0);
    }

    private Action Request(Func<bool> send) => hud.Systems.Request(send);

    /// <summary>
    /// Takes a FormattableString so that GameText.Sentence receives the template and the inserted
    /// names apart, not one finished string.
    /// </summary>
    private Action Confirmed(FormattableString question, Func<bool> send) => hud.Systems.Confirmed(GameText.Sentence(question), send);
}
