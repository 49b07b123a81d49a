namespace VQ.Net;

/// <summary>One craft, from its request to its last answer.</summary>
internal abstract class Craft(CraftSession session, CraftSession.Mode mode, ITEMBASE target)
{
    public enum Answer
    {
        /// <summary>The message is no answer to this kind of craft.</summary>
        None,
        /// <summary>It is about another item, or damaged, and changes nothing.</summary>
        Foreign,
        Own,
    }

    public CraftSession.Mode Mode => mode;

    protected CraftSession Session => session;

    protected ITEMBASE Target => target;

    protected ItemSession Items => session.Client.Items;

    /// <returns>Whether the request went out.</returns>
    public abstract bool Start();

    public abstract Answer Receive(Packet p);

    /// <summary>The wait for its result has ended without an answer.</summary>
    public virtual void OnTimeout() { }

    /// <inheritdoc cref="CraftSession.Finish"/>
    protected Answer Finish(string message, bool always = false)
    {
        session.Finish(this, message, always);
        return Answer.Own;
    }

    protected bool Send(int category, int protocol, MSGBASE body)
    {
        body.dwObjectID = session.HeroId;
        return session.Client.Send(category, protocol, body);
    }

    /// <summary>Adds target, ingredients and stone to a request, and sends it.</summary>
    protected bool CommitRecipe(int protocol, RecipeRequest request, CraftSession.Ingredient[] ingredients, ITEMBASE? stone)
    {
        if (stone != null && !session.Current(stone)) return false;
        request.TargetIdx = target.wIconIdx;
        request.TargetPos = target.Position;
        request.StoneIdx = stone?.wIconIdx ?? 0;
        request.StonePos = stone?.Position ?? 0;
        request.Materials = [.. ingredients.Select(i => new CraftMaterial(i.Item.wIconIdx, i.Item.Position, i.Count, i.Item.dwDBIdx))];
        if (!Send(MP.ITEM, protocol, request)) return false;
        if (stone != null) Items.ExpectShopConsume(stone);
        return true;
    }

    /// <summary>The answer names another item, for which a craft that was given up may still be listening.</summary>
    protected bool IsAboutAnother(Packet p) =>
        session.HasTimedOutCrafts && p.Length >= Framing.BaseSize + ITEMBASE.Size && !IsTarget(p.Read(new ItemMsg()).Item);

    protected bool IsTarget(ITEMBASE item) => item.dwDBIdx == target.dwDBIdx && item.Position == target.Position;

    protected bool IsTarget(int idx, int pos) => idx == target.wIconIdx && pos == target.Position;

    /// <param name="count">0 takes all.</param>
    protected void Consume(ITEMBASE item, uint count = 0)
    {
        if (Items.Held(item) is not { } held) return;
        Items.Slots.Spend(held, stack: count != 0, count);
        Items.Touch();
    }

    protected void Store(ITEMBASE item)
    {
        Items.Put(item);
        Items.Touch();
    }
}
