namespace VQ.SampleContent;

/// <summary>The numbered texts of client and servers. They stand in the files beside this one, by their themes.</summary>
internal static class Messages
{
    public static IEnumerable<Row> Texts() =>
        from file in TextFiles.In("Messages")
        from line in TextFiles.Lines(file.Text)
        let parts = line.Split(' ', 2)
        select Row.Of(int.Parse(parts[0]), parts.ElementAtOrDefault(1) ?? ""); // a number alone says nothing

    /// <summary>Words that chat leaves out, and names that players may not use.</summary>
    public static IEnumerable<Row> FilteredWords() =>
        [Row.Of("#SLANG", "ไอ้ทึ่ม,ไอ้ขี้แพ้,ไอ้โง่"), Row.Of("#GM", "ADMIN,GAMEMASTER,ผู้ดูแลระบบ")];

    /// <summary>The words at which a hero bows, laughs or looks sad, by that ability.</summary>
    public static IEnumerable<Row> SocietyWords() =>
        from action in new (int Ability, string Words)[] { (301, "คารวะ greetings 有礼"), (302, "ฮ่าฮ่า haha 哈哈"), (303, "เสียใจ sorry 抱歉") }
        from word in action.Words.Split(' ')
        select Row.Of(action.Ability, word);
}
