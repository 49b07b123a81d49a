/*
 * Holds the conversations as data: each Talk belongs to a number from People and consists of
 * numbered pages, whose links lead to other pages or carry another link type with its data.
 * Scripts reads All to write the tables of pages, lines and captions. Guild and war pages come
 * from GuildTalks and WarTalks, while Room, Chest and Stage build pages that differ in only a few
 * values. Page numbers are written by hand, so a link and the page that it leads to have to be
 * changed together, within the same talk.
 */
using VQ.Data;
using static VQ.SampleContent.Link;

namespace VQ.SampleContent;

/// <summary>
/// What the people have to say. Only those with a number below 1000 have a talk; keepers of portals and places ask without one.
/// </summary>
internal static class Talks
{
    /// <summary>
    /// Scripts keys the words of a page by 100 * person + page, so page numbers have to stay below
    /// 100 and differ within a talk: page 30 of ValleyWatch, 215, becomes 21530. It cuts a text
    /// into cells at each line break and only then pairs the asterisks, so a stressed word has to
    /// open and close on the same line. Links with the same text share one caption, whatever they
    /// lead to; the many ways back to page 1 thus need a single entry. Rewording one of them alone
    /// gives it a caption of its own.
    /// </summary>
    public static readonly Talk[] All =
    [
        new(People.Guide,
            new(1, "มาถึงเสียที ผู้มาเยือน เมือง*นันจู*ต้อนรับทุกคนที่วางดาบก่อนดื่มชา\nถามมาเถิด ข้าแก่พอจะตอบได้ทุกเรื่อง เว้นแต่เรื่องอายุ",
                To(2, "ข้าควรเริ่มจากตรงไหน"), To(3, "ร้านค้าและโกดังอยู่ที่ใด"), To(4, "มีงานให้คนมีฝีมือไหม"), Bye),
            new(2, "ออก*ประตูเมืองทิศใต้* นายด่านจะพาไปทุ่งไผ่ หมูป่าที่นั่นเขี้ยวสั้นและใจร้อน เหมาะแก่การฝึกมือ\nเมื่อถึง*เลเวล 5* จงไปหาคนขายตำราที่ตลาดล่าง แล้วเจ้าจะเลิกสู้ด้วยท่าเดียว",
                new("พาข้าไปทุ่งไผ่เดี๋ยวนี้", NpcLinkType.MapChange, 1032), To(1, "มีอีกเรื่องหนึ่ง"), Bye),
            new(3, "*หมอยาเหมยหลิน*อยู่ใกล้ข้านี่เอง ช่างตีเหล็กอยู่สุดถนนตะวันออก\nส่วนโกดังอยู่ทางทิศตะวันตกเฉียงเหนือ ฟู่หยวนจำของทุกชิ้นได้ แต่จำหน้าใครไม่ได้เลย\nทุกคนมีเครื่องหมายบน*แผนที่ย่อ* ชี้ที่เครื่องหมายแล้วจะเห็นชื่อ",
                To(1, "มีอีกเรื่องหนึ่ง"), Bye),
            new(4, "พรานเฒ่าที่หุบเขาตามหาคนใจกล้ามาหลายเดือน เขาเห็นรอยเท้า*พยัคฆ์ขาว*ใหญ่เท่าฝาโอ่ง\nเขารอคนที่มี*ป้ายผ่านหุบเขาพยัคฆ์* ใครทำงานตาม*จดหมาย*ในกระเป๋าครบทุกฉบับ จะได้ป้ายนั้น",
                To(1, "มีอีกเรื่องหนึ่ง"), Bye)),

        new(People.Potions, new Page(1, "ชีพจรเจ้าเต้นเร็วไปหน่อย วิ่งขึ้นเขามาหรือ\nยาของข้า*ขม*ทุกห่อ และได้ผลทุกห่อ", Opens(0, "ขอดูยา"), Bye)),
        new(People.Clothes, new Page(1, "ผ้าดีคือเกราะที่เบาที่สุด ลองจับเนื้อผ้าดูก่อนก็ได้", Opens(0, "ขอดูเสื้อผ้า"), Bye)),
        new(People.Arms,
            new Page(1, "เหล็กไม่โกหก คนต่างหาก\nอยากได้อาวุธที่เข้ามือ หรืออยากปลุกอาวุธเก่า", Opens(0, "ขอดูอาวุธ"), Opens(1, "ผสมของเก่าแก่"), Bye)),
        new(People.BookSeller,
            new(1, "ตำราทุกเล่มมีคนเขียนด้วยเลือด จงอ่านด้วยความเคารพ\nต้องถึง*เลเวล 5* ก่อนจึงจะอ่านเข้าใจ",
                Opens(0, "ขอดูตำรา"), To(2, "ตำราเล่มที่พลิกหน้าเอง"), Bye),
            new(2, "ลมน่ะสิ หน้าต่างบานนั้นปิดไม่สนิท แต่ไหนๆ ก็มาแล้ว ดูเล่มอื่นก่อนเถิด\nเล่มที่มีคนเปิดอ่านแล้ว ข้ารับซื้อแค่*หนึ่งตำลึง* ตั้งแผงขายเองจะได้มากกว่า",
                Opens(0, "ขอดูตำรา"), Bye)),
        new(People.Keeper,
            new Page(1, "ฝากไว้ได้ทุกอย่าง เว้นแต่หัวใจ เรื่องนั้นต้องไปศาลเจ้า\nผู้มาใหม่รับของขวัญได้ด้วยรหัส *NANJU*",
                Opens(0, "เปิดโกดังฝากของ"), Opens(1, "ซื้อช่องโกดัง"), Opens(2, "โกดังกิลด์"), Opens(3, "รับของขวัญจากมอลล์"),
                new Link("แลกรหัสของขวัญ", NpcLinkType.NpcCode), To(2, "คลังสงคราม"), Bye),
            WarTalks.StoresAtKeeper(2)),
        GuildTalks.Clerk(People.GuildClerk),
        GuildTalks.Clerk(People.VillageClerk),
        GuildTalks.Keeper(People.VillageKeeper),
        .. People.SmallTowns.SelectMany(town => (Talk[])[GuildTalks.Clerk(town.Clerk), GuildTalks.Keeper(town.Keeper)]),
        new(People.Bailiff,
            new Page(1, "ใครฆ่าคนในเมืองนี้ย่อมมีค่าหัวทุกคน แม้แต่ญาติข้า", Opens(0, "ขอดูป้ายประกาศจับ"), Opens(1, "ขอประกันตัว"), Bye)),
        new(People.Trainer, new Page(1, "ท่าเดียวฝึกพันครั้ง ดีกว่าพันท่าฝึกครั้งเดียว",
            Opens(0, "ขอเข้าลานฝึก"), Opens(7, "ขอปรับเปลี่ยนวิชา"), To(2, "การแข่งกิลด์"), Bye), WarTalks.TournamentAtTrainer(2)),
        WarTalks.Steward(People.CastleSteward),

        new(People.Merchant,
            new Page(1, "ข้าอยู่ไม่นาน ของก็มีไม่มาก\nซื้อหนึ่งครั้งใช้*ตั๋วพ่อค้าเร่*หนึ่งใบ", Opens(0, "ขอดูของในหีบ"), Bye)),

        new(People.Matchmaker,
            new Page(1, "ด้ายแดงผูกคู่รัก น้ำชาผูกศิษย์กับอาจารย์\nข้าผูกให้ได้ และแก้ให้ได้ แต่ตอนแก้ข้าจะถอนหายใจ",
                new Link("ข้าจะขอแต่งงาน", NpcLinkType.MaryDlg), new Link("ข้าจะหย่า", NpcLinkType.MaryDelDlg),
                new Link("ข้าจะฝากตัวเป็นศิษย์", NpcLinkType.Baishi), new Link("ข้าจะลาอาจารย์", NpcLinkType.JiechuBaishi), Bye)),

        new(People.StageMaster,
            new(1, "ผู้ที่ขึ้นมาถึงบันไดขั้นนี้ ย่อมอยากรู้ว่ายังมีขั้นต่อไปหรือไม่", To(2, "ข้าอยากเปลี่ยนขั้น") with { Caption = 1013 }, Bye),
            new(2, "ทางมีสองสาย ทางหนึ่งสว่าง ทางหนึ่งมืด ทั้งสองสายลื่นเท่ากัน",
                To(3, "ขั้นแรกของฝ่ายเทพ"), To(4, "ขั้นแรกของฝ่ายมาร"), To(5, "ขั้นที่สองของฝ่ายเทพ"), To(6, "ขั้นที่สองของฝ่ายมาร"), Bye),
            Stage(3, NpcLinkType.ChangeState1, "ต้องมีเลเวล *40* ขึ้นไป และยังไม่ได้เลือกฝ่าย"),
            Stage(4, NpcLinkType.ChangeState2, "ต้องมีเลเวล *40* ขึ้นไป และยังไม่ได้เลือกฝ่าย"),
            Stage(5, NpcLinkType.ChangeState3, "ต้องมีเลเวล *70* ขึ้นไป และเป็นฝ่ายเทพอยู่แล้ว"),
            Stage(6, NpcLinkType.ChangeState4, "ต้องมีเลเวล *70* ขึ้นไป และเป็นฝ่ายมารอยู่แล้ว")),

        new(People.LostChild,
            new(1, "ว่าวของหนูปลิวไปทางทุ่งไผ่ พี่เห็นไหม\nมันเป็นรูป*นกกระเรียน* หางยาวเท่านี้เลย", To(2, "ถ้าเจอจะเก็บมาให้"), Bye),
            new(2, "จริงนะ หนูจะนับถึงหนึ่งร้อยรอเลย แต่หนูนับได้ถึงสามสิบ", Bye)),

        // 30 is the page of a quest whose step names no other.
        new(People.ValleyWatch,
            new(1, "ชู่ว์ เหยียบใบไผ่ให้เบากว่านี้ มันได้ยินแม้แต่เสียงคิด\nข้ารอคนที่ใช้*ป้ายผ่านหุบเขาพยัคฆ์*แล้ว ใครล้มวานรศิลาตามจดหมายของข้า จะได้ป้ายนั้น", new Link("เรื่องพยัคฆ์ขาว", NpcLinkType.Quest, 2), To(3, "ข้าล้มพยัคฆ์ขาวแล้ว"), Bye),
            new(2, "เจ้ามาเพราะป้ายนั่นสินะ", new Link(Quests.TigerTitle, NpcLinkType.QuestLink, Quests.Tiger)),
            new(3, "ถ้าอย่างนั้นคืนนี้ทั้งหุบเขาจะได้หลับ ข้าก็ด้วย\nแต่พยัคฆ์ไม่เคยมีตัวเดียว ได้*ป้ายผ่าน*อีกใบเมื่อไร กลับมาหาข้า", Bye),
            new(30, "รอยเท้าหายเข้าไปใน*ถ้ำ*ข้างหลังข้า ถ้าในนั้นเงียบเกินไป แปลว่ามันอยู่ข้างหลังเจ้า\nใครยังไม่ถึง*เลเวล 10* อย่าเข้าไปคนเดียว และอย่าเข้าไปโดยไม่มียา", To(31, "ข้าพร้อมแล้ว"), Bye),
            Room(People.ValleyWatch, "พาข้าเข้าถ้ำ")),
        new(People.Fisherman,
            new(1, "สามสิบปีแล้วที่ข้าไม่ได้ปลาสักตัว มีบางอย่างใต้ทะเลสาบกินมันหมด\nข้ารอคนที่ใช้*ป้ายผ่านห้องราชามัจฉา*แล้ว ไอเทมมอลมีป้ายนั้นขาย", new Link("เรื่องราชามัจฉา", NpcLinkType.Quest, 2), To(3, "ข้าล้มราชามัจฉาแล้ว"), Bye),
            new(2, "เจ้ามาเพราะป้ายนั่นสินะ", new Link(Quests.FishKingTitle, NpcLinkType.QuestLink, Quests.FishKing)),
            new(3, "งั้นพรุ่งนี้ข้าคงได้ปลาตัวแรกในรอบสามสิบปี", Bye),
            new(30, "คืนเดือนหงาย น้ำจะแหวกทางลง*วังบาดาล* เรือข้าส่งได้แค่หน้าประตู\nใครยังไม่ถึง*เลเวล 15* อย่าลงไปคนเดียว และอย่าลงไปโดยไม่มียา", To(31, "ข้าพร้อมแล้ว"), Bye),
            Room(People.Fisherman, "พาข้าลงวังบาดาล")),
        Chest(People.TigerChest, "หีบไม้เก่า มีรอยเล็บพาดเป็นทาง", Quests.TigerTitle, Quests.Tiger),
        Chest(People.FishKingChest, "หีบยังเปียกอยู่ มีเกล็ดปลาติดที่ฝา", Quests.FishKingTitle, Quests.FishKing),
    ];

    /// <summary>
    /// The number 31 is fixed because page 30 of both ValleyWatch and Fisherman links to it. The
    /// person's own number serves as the portal: Room(People.ValleyWatch, ...) puts 215 into the
    /// MapChange link, just as the guide's link carries 1032. Changing such a number in People
    /// therefore changes where the link points, and the portal's key has to follow.
    /// </summary>
    private static Page Room(int portal, string link) =>
        new(31, "ออกมาเติมยาแล้วกลับเข้าไปใหม่ได้ แต่แผลมันก็หายเหมือนกัน\nเมื่อมันล้มแล้ว *เปิดหีบ*ก่อนออกมา", new Link(link, NpcLinkType.MapChange, portal), Bye);

    /// <summary>
    /// Page 1 has a Quest link with the data 2, the number of the page whose QuestLink carries the
    /// quest. Page 30 is the one for the quest itself, and its QuestStart link names 31, where the
    /// chest is empty. Renumbering one of these pages means changing the data of the link before
    /// it. The title and quest are the same pair that the talk of ValleyWatch or Fisherman uses, so
    /// both QuestLinks get the same caption and data.
    /// </summary>
    private static Talk Chest(int person, string look, string title, int quest) => new(person,
        new(1, look, new Link("เปิดหีบ", NpcLinkType.Quest, 2), Bye),
        new(2, "กลอนยังแข็งแรงอยู่", new Link(title, NpcLinkType.QuestLink, quest)),
        new(30, "มีบางอย่างส่องแสงอยู่ข้างใน", new Link("หยิบออกมา", NpcLinkType.QuestStart, 31), Bye),
        new(31, "หีบว่างเปล่าแล้ว", Bye));

    /// <summary>
    /// Pages 3 and 4 are the first step of the two sides, 5 and 6 the second, each with its own
    /// ChangeState type. The levels 40 and 70 in needs are only words to read; nothing here checks
    /// them. The last link takes for granted that page 2 is the choice between the steps, so this
    /// page fits only into a talk laid out like that.
    /// </summary>
    private static Page Stage(int page, int type, string needs) =>
        new(page, needs + "\nเมื่อก้าวแล้วถอยกลับไม่ได้", new Link("ข้าตัดสินใจแล้ว", type), To(2, "ขอคิดดูก่อน"));
}
