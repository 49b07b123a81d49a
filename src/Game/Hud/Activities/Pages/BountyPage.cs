/*
 * Shows bounties and meditation, two sets of data with separate commands and markers. Ask requests
 * both, and TakeMarker stores what comes back: DBST in status, DBT in one slot each, ITST in
 * training. A reward marker of either kind leads to Ask again, so the page follows the server's
 * state instead of working out the result itself. Only DBST counts as the answer to the page's
 * request.
 */
namespace VQ.Game.Hud;

/// <summary>The day's three bounties, and the hero's meditation.</summary>
internal sealed class BountyPage(ActivityWindow window) : ActivityPage(window)
{
    private readonly Marker?[] bounties = new Marker?[3];
    private int[] status = [];
    private int[]? training;

    public override int Version => 0;

    public override void Open()
    {
        status = [];
        training = null;
        Array.Clear(bounties);
        Ask();
    }

    public override bool TakeMarker(Marker m)
    {
        switch (m.Tag)
        {
            case "DBST" when m.Fields.Length >= 5:
                status = m.Ints;
                return Answered();
            // The cast turns a negative slot into a huge number, so one comparison rejects both
            // ends: -1 becomes 4294967295. Six fields are needed because AddBounty reads field 5.
            case "DBT" when m.Fields.Length >= 6 && (uint)m[0] < bounties.Length: bounties[m[0]] = m; return true;
            case "ITST" when m.Fields.Length >= 10: training = m.Ints; return true;
            case "DBRW" or "ITRW": Ask(); return true;
            case "DBMSG" or "ITMSG": Window.Note(m.Body); return true;
            default: return false;
        }
    }

    protected override void Draw()
    {
        // Until DBST has come, nothing is drawn, not even bounties or training that arrived
        // earlier.
        if (status is not [var gold, var limit, var rerolls, ..]) return;
        // Slots whose DBT has not come stay null and leave a gap, so the others keep their places
        // at 66, 122 and 178.
        foreach (var (slot, bounty) in bounties.Index())
            if (bounty != null) AddBounty(slot, bounty, 66 + 56 * slot);
        Caption($"โกลวันนี้ {gold} / {limit}", Left, 240, 270, 44, 18);
        Button($"สุ่มใหม่ ({rerolls})", 300, 240, 272, 44, When(Ready && rerolls > 0, Request(".db reroll")));
        AddTraining();
    }

    private void Ask()
    {
        Window.RequestActivity(".db");
        DotCommands.ActSay(".it");
    }

    private void AddBounty(int slot, Marker bounty, float y)
    {
        // The limits are for display: 7 of 5 shows as 5/5 with a full bar, and a target of 0 does
        // not divide by zero. done compares the raw values.
        var target = Math.Max(1, bounty[2]);
        var progress = Math.Min(bounty[3], target);
        var done = bounty[3] >= bounty[2];
        var taken = bounty[4] != 0;
        Caption($"{slot + 1}. {bounty.Fields[5]}  {progress}/{target}", 24, y, 388, 38, 17, align: TextAlign.MiddleLeft);
        Bar(24, y + 40, 388, 6, (float)progress / target, taken ? Color.Bytes(90, 160, 90, 220) : Color.Bytes(230, 180, 60, 230));
        // The label counts slots from 1 but the command from 0, so the first bounty is claimed
        // with ".db claim 0".
        Button(taken ? "รับแล้ว" : done ? "รับรางวัล" : "ยังไม่ครบ", 422, y + 2, 150, 46,
            When(Ready && done && !taken, Request($".db claim {slot}")));
    }

    private void AddTraining()
    {
        // The pattern fails on null too, so the loading text shows until an ITST is stored.
        if (training is not [var units, var need, var minutes, var whole, var gold, var limit, var days, var goal, var pet, var busy, ..])
        {
            Caption("ฝึกสมาธิ: กำลังโหลด...", Left, 296, Wide, 30, 18);
            return;
        }
        Caption("ฝึกสมาธิ", Left, 296, Wide, 30, 20, Ui.Gold);
        // Without a need the bar stays empty instead of dividing by zero; 45 of 60 units fill
        // 0.75.
        Bar(24, 330, 546, 8, need < 1 ? 0 : (float)units / need, busy != 0
            ? Color.Bytes(90, 200, 160, 230) : Color.Bytes(120, 140, 130, 200));
        var state = busy != 0 ? "กำลังฝึก" : "นั่งสมาธิในเมืองเพื่อฝึก";
        Caption($"{units}/{need} หน่วย  ({minutes}/{whole} นาที)  {state}", Left, 344, Wide, 28, 16);
        Caption($"โกล {gold}/{limit}   ติดต่อกัน {days}/{goal} วัน", Left, 372, Wide, 28, 16);
        if (pet != 0) Button("รับสัตว์เลี้ยง", 140, 406, 320, 44, ClaimPet);
    }

    private void ClaimPet()
    {
        // Dropping the data makes the next drawing show the loading text without the claim button,
        // until a new ITST arrives.
        training = null;
        Window.RequestActivity(".it claim");
        DotCommands.ActSay(".it");
        DotCommands.ActSay(".db");
    }
}
