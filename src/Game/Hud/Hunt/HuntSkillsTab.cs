namespace VQ.Game.Hud;

/// <summary>One attack, buff or healing rule at a time, and the list that its skill is picked from.</summary>
internal sealed class HuntSkillsTab() : HuntTab("สกิล")
{
    private const int OnPage = 6;
    private const string Choose = "เลือกวิชาที่เรียนแล้ว";

    private static readonly (Mode Mode, string Name)[] modes = [(Mode.Attack, "โจมตี"), (Mode.Buff, "บัฟ"), (Mode.Heal, "ฮีล")];

    private Mode mode;
    private int row, pickerPage;

    private enum Mode { Attack, Buff, Heal }

    public override void Enter()
    {
        base.Enter();
        row = 0;
    }

    public override void Draw(HuntRows rows)
    {
        HuntRule[] rules = mode switch
        {
            Mode.Attack => rows.Settings.attacks,
            Mode.Buff => rows.Settings.buffs,
            _ => [rows.Settings.heal],
        };
        var rule = rules[row];
        if (Picking)
        {
            DrawPicker(rows, rule);
            return;
        }
        foreach (var (i, one) in modes.Index())
            rows.Button(one.Name, 25 + 172 * i, 137, 160, rows.Show(() => Turn(one.Mode)), mode == one.Mode);
        if (mode != Mode.Heal) rows.Pager($"ช่องสกิล {row + 1} / {rules.Length}", 199, row, rules.Length, to => row = to);
        rows.RuleSwitch(rule);
        if (mode == Mode.Attack && rule.useQuick) rows.RuleSlot(rule, rows.Hunt.HuntQuickSkillName(rule.slot));
        else DrawSkill(rows, rule.skill);
        rows.RuleSeconds(rule);
        if (mode == Mode.Heal) rows.RulePercent(rule);
        if (mode == Mode.Attack) rows.Switch("ใช้สกิลจากช่องด่วน", 436, rule.useQuick, on => rule.useQuick = on);
    }

    private void Turn(Mode to)
    {
        mode = to;
        row = 0;
    }

    private void DrawSkill(HuntRows rows, int skill)
    {
        var name = skill == 0 ? Choose : SkillDb.Name(skill);
        rows.Button($"{name}  {HuntRows.Next}", 25, 316, 508, rows.Show(OpenPicker), skill != 0).Rt.Name = "choose skill";
    }

    private void OpenPicker()
    {
        Picking = true;
        pickerPage = 0;
    }

    private void DrawPicker(HuntRows rows, HuntRule rule)
    {
        var skills = rows.Hunt.HuntSkills(self: mode != Mode.Attack);
        var pages = Math.Max(1, (skills.Count + OnPage - 1) / OnPage);
        pickerPage = Math.Min(pickerPage, pages - 1);
        rows.Label(Choose, 26, 129, 410);
        if (skills.Count == 0) rows.Label("ยังไม่มีวิชาสำหรับช่องนี้", 26, 197, 480);
        foreach (var (i, skill) in skills.Skip(pickerPage * OnPage).Take(OnPage).Index())
            rows.Button(SkillDb.Name(skill), 26, 186 + 51 * i, 507, Pick(skill), rule.skill == skill);
        rows.Button(HuntRows.Previous, 26, 497, 68, rows.Show(() => pickerPage = (pickerPage + pages - 1) % pages));
        rows.Label(GameLanguage.Fill("หน้า {0} / {1}", pickerPage + 1, pages), 112, 497, 335, TextAlign.MiddleCenter);
        rows.Button(HuntRows.Next, 465, 497, 68, rows.Show(() => pickerPage = (pickerPage + 1) % pages));
        rows.Button("ล้างช่อง", 26, 550, 236, Pick(0));
        rows.Button(Txt.Back, 280, 550, 253, rows.Show(LeavePicker));

        Action Pick(int skill) => rows.Edit(() =>
        {
            rule.Choose(skill);
            LeavePicker();
        });
    }
}
