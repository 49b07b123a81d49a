namespace VQ.Game.Hud;

/// <summary>What the guide says at one moment.</summary>
internal sealed record GuidePage(string Title, string Body)
{
    public static readonly GuidePage Welcome = new("ยินดีต้อนรับสู่วอร์เควล",
        "ข้าจะพาเจ้าเรียนรู้พื้นฐานทีละขั้น: ตีมอนสเตอร์ หาเงิน ซื้อคัมภีร์ ใช้สกิล และฝึกฝน กดยืนยันเพื่อเริ่ม")
    { Confirm = "ยืนยัน" };

    public static readonly GuidePage Attack = new("ขั้นที่ 1 ตีมอนสเตอร์",
        "ลากด้วยปุ่มขวาของเมาส์เพื่อมองรอบตัว คลิกมอนสเตอร์เพื่อเลือกเป้าหมาย แล้วกดปุ่ม A เพื่อโจมตี ตอนยังไม่มีสกิลให้ใช้ปุ่ม A ตีไปก่อน")
    {
        TouchBody = "ลากนิ้วทางขวาของจอเพื่อมองรอบตัว แตะมอนสเตอร์เพื่อเลือกเป้าหมาย แล้วแตะปุ่มโจมตีวงกลมด้านขวาล่าง ตอนยังไม่มีสกิลให้ใช้ปุ่มนี้ตีไปก่อน",
    };

    /// <summary>In place of <see cref="Attack"/> in a town, as long as no monster is in sight.</summary>
    public static readonly GuidePage LeaveTown = new(Attack.Title,
        "เดินออกไปนอกเมือง คลิกมอนสเตอร์เพื่อเลือกเป้าหมาย แล้วกดปุ่ม A บนคีย์บอร์ดเพื่อโจมตี ตอนยังไม่มีสกิลให้ใช้ปุ่ม A ตีไปก่อน")
    {
        TouchBody = "เดินออกไปนอกเมือง แตะมอนสเตอร์เพื่อเลือกเป้าหมาย แล้วแตะปุ่มโจมตีวงกลมด้านขวาล่าง ตอนยังไม่มีสกิลให้ใช้ปุ่มนี้ตีไปก่อน",
    };

    public static readonly GuidePage Earn = new("ขั้นที่ 2 เก็บเงินซื้อคัมภีร์",
        "คัมภีร์สกิลราคาเล่มละ 1,500 ตำลึง และต้องมีเลเวล 5 ตีมอนสเตอร์ต่อไปจนครบทั้งสองอย่าง")
    { ShowsValues = true };

    public static readonly GuidePage GoShop = new("ขั้นที่ 3 ไปหาคนขายตำรา",
        "เงินและเลเวลพร้อมแล้ว กดปุ่มด้านล่างเพื่อเดินไปหาคนขายตำรา คลิกเขาสองครั้งเพื่อคุย แล้วขอดูตำรา")
    {
        TouchBody = "เงินและเลเวลพร้อมแล้ว กดปุ่มด้านล่างเพื่อเดินไปหาคนขายตำรา แตะเขาสองครั้งเพื่อคุย แล้วขอดูตำรา",
        Confirm = "พาไปหาคนขายตำรา",
    };

    /// <summary>In place of <see cref="GoShop"/> on other maps than the seller's.</summary>
    public static readonly GuidePage GoTown = new(GoShop.Title,
        "เงินและเลเวลพร้อมแล้ว คนขายตำราอยู่ในเมืองนันจู กดปุ่มด้านล่างเพื่อหาเมืองนี้บนแผนที่เดินทาง แล้ววาร์ปไป")
    { Confirm = "เปิดแผนที่เดินทาง" };

    public static readonly GuidePage BuyWeaponArt = new("ซื้อคัมภีร์สายอาวุธของเจ้า",
        "ซื้อคัมภีร์ที่ตรงกับอาวุธที่เจ้าถืออยู่ เล่มใดเล่มหนึ่งในรายชื่อด้านล่าง อยู่ในแท็บแรกของร้าน")
    { Targets = ["Items:window *", "Npc Talk:*"] };

    public static readonly GuidePage BuyBuff = new("ซื้อคัมภีร์บัฟ",
        "เปิดแท็บที่สองของร้าน แล้วซื้อคัมภีร์บัฟเพิ่มพลังป้องกันเล่มนี้")
    { Targets = ["Items:window *", "Npc Talk:*"] };

    public static readonly GuidePage BuyHealing = new("ซื้อคัมภีร์ฟื้นพลัง",
        "เปิดแท็บที่สองของร้าน แล้วซื้อคัมภีร์ฟื้นพลังชีวิตเล่มนี้")
    { Targets = ["Items:window *", "Npc Talk:*"] };

    public static readonly GuidePage Poor = new("ตำลึงยังไม่พอ",
        "คัมภีร์เล่มถัดไปราคา 1,500 ตำลึง และต้องมีเลเวล 5 กลับไปตีมอนสเตอร์เก็บเงินก่อน แล้วค่อยกลับมาซื้อ")
    { ShowsValues = true, Confirm = "กลับไปตีมอนสเตอร์" };

    public static readonly GuidePage Use = new("เรียนสกิลจากคัมภีร์",
        "เปิดช่องเก็บของ แล้วดับเบิลคลิกที่คัมภีร์เพื่อเรียนสกิล")
    { TouchBody = "เปิดช่องเก็บของ แล้วแตะคัมภีร์สองครั้งเพื่อเรียนสกิล", Confirm = "เปิดช่องเก็บของ" };

    /// <summary>In place of <see cref="Use"/> while a double click would sell the book.</summary>
    public static readonly GuidePage CloseShop = new("ปิดร้านก่อน",
        "เจ้ามีคัมภีร์แล้ว ปิดร้านก่อน แล้วข้าจะบอกวิธีเรียนสกิล")
    { Confirm = "ปิดร้าน" };

    /// <summary>In place of <see cref="Use"/> while a double click would put the book into another window.</summary>
    public static readonly GuidePage CloseWindow = new("ปิดหน้าต่างก่อน",
        "หน้าต่างที่เปิดอยู่รับของจากกระเป๋า ปิดหน้าต่างนั้นก่อน แล้วข้าจะบอกวิธีเรียนสกิล");

    public static readonly GuidePage Quick = new("ลากสกิลลงช่องด่วน",
        "เปิดหน้าสกิล ลากไอคอนสกิลที่เรียนแล้วไปวางในช่องด่วน จากนั้นกดเลขของช่องนั้นเพื่อใช้สกิล สกิลบัฟและฟื้นพลังก็วางได้เช่นกัน")
    {
        TouchBody = "เปิดหน้าสกิล ลากไอคอนสกิลที่เรียนแล้วไปวางในช่องด่วน จากนั้นแตะช่องนั้นเพื่อใช้สกิล สกิลบัฟและฟื้นพลังก็วางได้เช่นกัน",
        Confirm = "เปิดหน้าสกิล",
        CanPass = true,
        Targets = ["Skills:quick bar"],
    };

    public static readonly GuidePage Training = new("ฝึกฝนทักษะ",
        "กดปุ่มทักษะ แล้วใช้แต้มฝึกฝนกับทักษะเหล่านี้ตามลำดับ")
    { Confirm = "ถัดไป", Targets = ["Skills:button ทักษะ"] };

    /// <summary>The text for touch screens, when the other one mentions the mouse or keys.</summary>
    public string? TouchBody { get; init; }

    /// <summary>Names, or what holds at this moment, below the text. It is translated already.</summary>
    public string? Extra { get; init; }

    /// <summary>Makes <see cref="Extra"/> when the page is drawn, in Thai.</summary>
    public Func<string?>? Note { get; init; }

    /// <summary>Which book goals have been reached. They are listed below the title.</summary>
    public bool[] Goals { get; init; } = [];

    /// <summary>The hero's money and level, against what a book needs.</summary>
    public bool ShowsValues { get; init; }

    /// <summary>Position in the tour, such as "2 / 9"; null outside the tour.</summary>
    public string? Counter { get; init; }

    /// <summary>The caption of its main button; null for none.</summary>
    public string? Confirm { get; init; }

    /// <summary>The player may go on without doing what it asks.</summary>
    public bool CanPass { get; init; }

    /// <summary>What is pointed at: the first of these that is on the screen. See <see cref="GuideTargets"/>.</summary>
    public string[] Targets { get; init; } = [];

    /// <summary>Something is to be done in a window.</summary>
    public bool PointsIntoWindow => Array.Exists(Targets, target => !target.StartsWith("HUD:", StringComparison.Ordinal));
}
