/*
 * Turns a marker from the server, a key with a body, into feed state and sometimes a chat line.
 * Take tries TakeNews, then TakeState, then TakeArena, and stops at the first that knows the tag;
 * an unknown tag changes nothing and leaves Version alone. Quests and shop wares arrive row by row
 * in private buffers, and an end marker moves them into the lists that readers see.
 */
namespace VQ.UiKit;

// What each marker does.
public sealed partial class ActivityFeed
{
    private const int UsualClass = 23, BoxClass = 6, PrizeClass = 38;       // of chat lines
    private const int MostQuests = 48, MostWares = 16, MostChannels = 16;
    private const string OnlineEvent = "กิจกรรมออนไลน์ : ";

    /// <param name="cls">The chat class of the result.</param>
    /// <returns>What the chat should show; null for nothing.</returns>
    public string? Take(string? key, string body, out int cls)
    {
        var m = new Marker(key ?? "", body);
        // A prize gets its own class only when the second number is 1, the outcome for which
        // PrizeAnswer reports success.
        cls = key switch { "OEBOX" => BoxClass, "OERW" when m[1] == 1 => PrizeClass, _ => UsualClass };
        var line = TakeNews(m);
        if (line != null || TakeState(m) || TakeArena(m)) Version++;
        return line;
    }

    /// <summary>
    /// Some arms also store what they report. CICD sets CardDaily inside its text, and CICA adds
    /// the daily gold only if that is already known, as it starts at -1.
    /// </summary>
    private string? TakeNews(Marker m) => m.Tag switch
    {
        "TWRW" => Keep(TowerLines, "หอคอย: ได้รับสัตว์เลี้ยงหายาก: " + ItemDb.Name(Int(m.Body))),
        "TWMSG" => Keep(TowerLines, m.Body),
        "TWBUF" => TakeOffer(m.Body),
        "CICD" => $"การ์ดรายเดือน: ได้รับ {CardDaily = Int(m.Body)} โกลด์",
        "CICA" => "เปิดใช้การ์ดรายเดือนแล้ว!" + (CardDaily >= 1 ? $" รับ {CardDaily} โกลด์/วัน จากหน้าเช็คอิน" : ""),
        "DBRW" => $"ภารกิจรายวัน: ได้รับ {m[1]} โกล" + (m[2] > 0 ? " + ของหายาก: " + ItemDb.Name(m[2]) : ""),
        "ITRW" => "ฝึกตน: ได้รับสัตว์เลี้ยงหายาก: " + ItemDb.Name(Int(m.Body)),
        "OEBOX" => TakeBox(Int(m.Body)),
        "OERW" => OnlineEvent + PrizeAnswer(m[0], m[1]),
        "RDMSG" => Keep(Raid, m.Body),
        "TMMSG" => Keep(Treasure, m.Body),
        "DBMSG" or "ITMSG" or "OEMSG" => m.Body,
        _ => null,
    };

    private bool TakeState(Marker m)
    {
        switch (m.Tag)
        {
            case "BP": TakeSeason(m.Fields); break;
            case "BPQ": Fill(bpFill, m, MostQuests); break;
            case "BPQE": Commit(bpFill, BpQuests); break;
            case "BPT":
                for (var i = 0; i < BpTierReward.Length; i++) BpTierReward[i] = m[i];
                break;
            case "TWH":
                WarHour = m[0];
                WarMin = m[1];
                WarMyVillage = m[2];
                WarMyPoint = m[3];
                WarSeen = true;
                break;
            // A row with fewer than six fields or a village outside 1 to 8 falls to the next case,
            // which accepts the tag but stores nothing.
            case "TWR" when m.Fields is [_, var name, var level, var points, var alive, var owned, ..] && m[0] is >= 1 and <= Villages:
                WarVillages[m[0] - 1] = new(name, Int(level), Int(points), Int(alive) != 0, Int(owned) != 0);
                break;
            case "TWR" or "TWE": break;
            case "TWST": Tower = m.Ints; break;
            case "OEST": Online = m.Ints; break;
            case "CIST":
                Checkin = m.Ints;
                // Only the first state since Reset asks for the popup; later ones leave the flag
                // as the reader set it.
                CheckinPopupPending |= !checkinSeen;
                checkinSeen = true;
                break;
            default: return false;
        }
        return true;
    }

    private bool TakeArena(Marker m)
    {
        var number = Int(m.Body);
        switch (m.Tag)
        {
            case "MOBACOIN":
                MobaCoin = number;
                MobaShowCoin = true;
                break;
            case "MOBAJOIN":
                MobaPopup = "join";
                MobaPopupMap = number;
                break;
            case "MOBARE": MobaRejoinMap = number; break;
            case "MOBAEND":
                MobaPopup = "end";
                MobaPopupMap = number;
                MobaShowCoin = false;
                MobaRejoinMap = 0;
                break;
            case "MOBACLASS":
                MobaPopup = "class";
                MobaShowCoin = true;
                break;
            case "MOBALOBBY":
                MobaPopup = "lobby";
                MobaShowCoin = true;
                break;
            case "MOBASHOP": Fill(mobaShopFill, m, MostWares); break;
            case "MOBASHOPE": Commit(mobaShopFill, MobaShop); break;
            case "MOBACH":
                // Unusable numbers go before the cap is applied, so they take no places. An empty
                // result clears the channels but opens no popup.
                MobaChannels = [.. m.Body.Split(',').Select(Int).Where(map => map > 0).Take(MostChannels)];
                if (MobaChannels.Length > 0) MobaPopup = "ch";
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Rows beyond the limit are dropped, so a list whose end marker never comes can't grow without
    /// bound.
    /// </summary>
    private static void Fill(List<string[]> coming, Marker row, int most)
    {
        if (coming.Count < most) coming.Add(row.Fields);
    }

    /// <summary>
    /// Refills the same list object, so references to it stay valid. An end marker without rows
    /// empties it.
    /// </summary>
    private static void Commit(List<string[]> coming, List<string[]> rows)
    {
        rows.Clear();
        rows.AddRange(coming);
        coming.Clear();
    }

    private void TakeSeason(string[] fields)
    {
        BpOn = true;
        BpSeason = fields[0];
        BpTier = At(1);
        BpMaxTier = At(2);
        BpXp = At(3);
        BpXpPerTier = Math.Max(1, At(4));
        BpFree = At(5);
        BpPrem = At(6);
        BpPremium = At(7);
        // A new season drops quest rows still waiting for their end marker, so BP has to come
        // before its BPQ rows.
        bpFill.Clear();

        // Missing trailing fields read as 0.
        int At(int index) => Int(fields.ElementAtOrDefault(index));
    }

    // "… 1) first  2) second  3) third"
    private string TakeOffer(string offer)
    {
        const int Choices = 3;
        List<string> buffs = [];
        for (var n = 1; n <= Choices; n++)
        {
            var label = offer.IndexOf($"{n}) ", StringComparison.Ordinal);
            if (label < 0) break;
            var rest = offer[(label + 3)..];
            // For "1) A  2) B", the rest after the first label is "A  2) B" and the next label is
            // found at 1, which leaves "A".
            var next = n < Choices ? rest.IndexOf($"  {n + 1}) ", StringComparison.Ordinal) : -1;
            buffs.Add((next < 0 ? rest : rest[..next]).Trim());
        }
        TowerOffer = offer;
        TowerBuffs = [.. buffs];
        return Keep(TowerLines, offer);
    }

    private string TakeBox(int opened)
    {
        // The stored count never goes down here: with 5 stored, a late 4 leaves 5, though the text
        // still says 4.
        if (Online is [var before, ..]) Online[0] = Math.Max(before, opened);
        return $"{OnlineEvent}เปิดกล่องใหม่แล้ว! ตอนนี้ {opened}/{BoxesNeeded(Online)} กล่อง";
    }

    /// <summary>
    /// Any other outcome means too few boxes if a prize is named, and no data from the server if it
    /// is 0.
    /// </summary>
    private static string PrizeAnswer(int prize, int outcome)
    {
        var word = prize == 1 ? "รางวัลใหญ่" : "รางวัลปลอบใจ";
        return outcome switch
        {
            1 => $"รับ{word}เรียบร้อย ดูในกระเป๋า",
            2 => $"รับ{word}ไปแล้ว",
            3 => "กระเป๋าเต็ม ต้องมีช่องว่างอย่างน้อย 3 ช่อง",
            _ => prize != 0 ? $"ยังรับ{word}ไม่ได้ (จำนวนกล่องยังไม่ถึง)" : "ยังไม่ได้รับข้อมูลจากเซิร์ฟเวอร์",
        };
    }
}
