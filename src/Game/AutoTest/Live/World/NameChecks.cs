/*
 * Logs what the name tags hold and whose are shown: with the options as they are, with someone
 * under the cursor, and with all names switched on. NameTagLiveSteps only reads the records of the
 * hero and other players. NamesLiveSteps sets the hover id and the all-names flag in Sync, and
 * Count asks Sync.NameStyles afresh after each change. Both settings stay until they are written
 * back, so they are reset before the next section. Decorations alters the hero's record and
 * restores it at its end.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The lines over people's heads: what they hold, and whose are shown.</summary>
internal sealed class NameChecks : LiveChecks
{
    private const int MostListed = 12;

    public IEnumerator NameTagLiveSteps()
    {
        Step("nametag: the lines over the heads (nickname / title / spouse / master / guild + union marks)");
        var world = Game.World!;
        Describe($"hero {world.HeroName}", HeroRecord);
        // The pattern passes only players with a Character, which is what allows the "!" in the
        // loop. The 12 are the first the collection yields, not the nearest.
        foreach (var player in world.Objects.Values.Where(o => o is { Kind: WorldObjectKind.Player, Character: not null }).Take(MostListed))
            Describe(player.Name, player.Character!.TotalInfo);
        yield return Shot("nametag_world", after: 3);
    }

    public IEnumerator NamesLiveSteps()
    {
        Check(Flow.World != null, "no world");
        Step("names: as the options leave them (players within 2000 cm, no monster / NPC names)");
        yield return Look("names_default", () => Count("default"), pause: 2);

        Step("names: a monster under the cursor");
        yield return Hover(Sync.TestNearest(WorldObjectKind.Monster, showJob: false), "monster", "names_monster_hover");
        Step("names: an NPC under the cursor");
        yield return Hover(Sync.TestNearest(WorldObjectKind.Npc, showJob: false), "npc", "names_npc_hover");
        var worker = Sync.TestNearest(WorldObjectKind.Npc, showJob: true);
        // TestNearest gives 0 when nobody fits. The monster and the NPC above are photographed
        // even then, while the NPC with a job is skipped.
        if (worker != 0) yield return Hover(worker, "job npc", "names_npc_job");
        // Hover leaves its id set, so it is cleared here before the all-names picture.
        Sync.TestHoverId = 0;

        Step("names: Shift held (SetAllNameShow)");
        yield return Show(() => Sync.TestAllNames = true, "names_shift", () => Count("shift"), pause: 0.6f);
        Sync.TestAllNames = false;
        yield return Pause(0.3f);
        yield return Decorations();
    }

    private static void Describe(string who, CHARACTER_TOTALINFO c) =>
        Log($"nametag {who} nick='{c.NickName}' custom='{c.CustomizingName}' marry='{c.MarryName}' gender={c.Gender} "
            + $"shitu={c.ShiTuId}/'{c.ShiTuName}' guild={c.MunpaID} mark={c.MarkName} union={c.dwGuildUnionIdx} "
            + $"unionMark={c.dwGuildUnionMarkIdx} vip={c.VipLevel}");

    private static string Count(string what)
    {
        var styles = new Dictionary<ActorBase, NameStyle>();
        Sync.NameStyles(styles);
        // The count covers all shown names, but the list is cut to 12: with 30 of 45 shown, the
        // line says "30 of 45 shown" and names 12.
        var shown = styles.Where(entry => entry.Value.Show).ToList();
        var list = string.Join(", ", shown.Take(MostListed).Select(entry => $"{entry.Key.DisplayName} {Rgba(entry.Value.Color)}"));
        return $"names {what}: {shown.Count} of {styles.Count} shown; "
            + $"options others={NameOptions.Others} party={NameOptions.Party} guild={NameOptions.Guild}; {list}";
    }

    /// <summary>
    /// Channels run from 0 to 1 and are logged as whole numbers up to 255, so 0.2 becomes 51.
    /// </summary>
    private static string Rgba(Color c) => $"RGBA({c.R * 255:0}, {c.G * 255:0}, {c.B * 255:0}, {c.A * 255:0})";

    private IEnumerator Hover(uint id, string what, string shot) =>
        Show(() => Sync.TestHoverId = id, shot, () => Count($"{what} hover {id}"), pause: 0.6f);

    private IEnumerator Decorations()
    {
        const byte Outline = 1, Panel = 2;
        Step("names: VIP ribbon / heart / siege panel drawn (local copy of the hero's values, restored)");
        var own = HeroRecord;
        // The three values are read before the first write, since the writes below replace them.
        var vip = own.VipLevel;
        var flag = own.FlgName;
        var spouse = own.MarryName;
        own.MarryName = "test";
        own.VipLevel = 3;
        yield return Shot("names_vip_heart", after: 0.5f);
        // Heart and ribbon are taken off first, so the next two pictures show the effect of
        // FlgName alone.
        own.MarryName = spouse;
        own.VipLevel = 0;
        yield return Show(() => own.FlgName = Panel, "names_flg2_panel", pause: 0.4f);
        yield return Show(() => own.FlgName = Outline, "names_flg1_outline", pause: 0.4f);
        own.MarryName = spouse;
        own.VipLevel = vip;
        own.FlgName = flag;
        yield return Pause(0.3f);
    }
}
