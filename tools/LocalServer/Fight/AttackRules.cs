namespace VQ.LocalServer;

/// <summary>What a rule says about one hero's blow against another.</summary>
public enum Verdict
{
    /// <summary>The rule doesn't apply to these heroes.</summary>
    NotApplicable,
    Forbidden,
    /// <summary>Allowed as part of a duel, a match or a war: a kill brings no bad fame.</summary>
    AllowedInContest,
    Allowed,
}

/// <summary>Who may strike whom. The rules are asked in the order in which their desks were opened, until one applies.</summary>
public sealed class AttackRules
{
    private readonly List<Func<Hero, Hero, Verdict>> rules = [];

    /// <param name="rule">Called with the attacker and the target.</param>
    public void Add(Func<Hero, Hero, Verdict> rule) => rules.Add(rule);

    /// <summary>Forbidden when no rule applies.</summary>
    public Verdict Judge(Hero striker, Hero target)
    {
        if (striker == target) return Verdict.Forbidden;
        foreach (var rule in rules)
        {
            var verdict = rule(striker, target);
            if (verdict == Verdict.Allowed && target.IsArriving) return Verdict.Forbidden;
            if (verdict != Verdict.NotApplicable) return verdict;
        }
        return Verdict.Forbidden;
    }
}
