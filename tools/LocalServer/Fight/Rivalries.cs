namespace VQ.LocalServer;

/// <summary>What a rule says of one hero's blow against another.</summary>
public enum Verdict
{
    /// <summary>It is none of this rule's business.</summary>
    Silent,
    Forbidden,
    /// <summary>Both have agreed to it, so nobody is to blame.</summary>
    Sport,
    Earnest,
}

/// <summary>Who may strike whom. The rules are asked in the order in which their desks were opened, until one speaks.</summary>
public sealed class Rivalries
{
    private readonly List<Func<Hero, Hero, Verdict>> rules = [];

    /// <param name="rule">Of the striker and his target.</param>
    public void Add(Func<Hero, Hero, Verdict> rule) => rules.Add(rule);

    /// <summary>Forbidden when no rule speaks.</summary>
    public Verdict Judge(Hero striker, Hero target)
    {
        if (striker == target) return Verdict.Forbidden;
        foreach (var rule in rules)
        {
            var verdict = rule(striker, target);
            if (verdict == Verdict.Earnest && target.Arrives) return Verdict.Forbidden;
            if (verdict != Verdict.Silent) return verdict;
        }
        return Verdict.Forbidden;
    }
}
