namespace VQ.SampleContent;

/// <summary>The numbered texts that client and servers speak with. They stand in the files beside this one, by their themes.</summary>
internal static class Messages
{
    public static IEnumerable<Row> Texts() =>
        from file in TextFiles.In("Messages")
        from line in TextFiles.Lines(file.Text)
        let blank = line.IndexOf(' ')
        select Row.Of(int.Parse(line[..blank]), line[(blank + 1)..]);

    /// <summary>What chat leaves out, and what no player may call himself.</summary>
    public static IEnumerable<Row> FilteredWords() =>
        [Row.Of("#SLANG", "ไอ้ทึ่ม,ไอ้ขี้แพ้,ไอ้โง่"), Row.Of("#GM", "ADMIN,GAMEMASTER,ผู้ดูแลระบบ")];

    /// <summary>The words at which a hero bows, laughs or hangs his head, by that ability.</summary>
    public static IEnumerable<Row> SocietyWords() =>
        from action in new (int Ability, string Words)[] { (301, "คารวะ greetings 有礼"), (302, "ฮ่าฮ่า haha 哈哈"), (303, "เสียใจ sorry 抱歉") }
        from word in action.Words.Split(' ')
        select Row.Of(action.Ability, word);
}
