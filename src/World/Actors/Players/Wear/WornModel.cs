namespace VQ.Actors;

/// <summary>A model that an avatar is to wear.</summary>
/// <param name="Path">Content path of its package.</param>
/// <param name="Node">The node of the skeleton that it hangs on; null for what moves with the whole of it.</param>
internal readonly record struct Garment(string Path, string? Node);

/// <summary>A model that is worn: either a part of the body's model, or a separate model that moves by itself.</summary>
internal sealed record WornModel(Garment Garment, ModelPart? Part, ActorModel? Own)
{
    public int TexturesPending => Part?.TexturesPending ?? Own!.TexturesPending;

    public void Show(ActorModel body)
    {
        if (Part != null) body.Show(Part);
        if (Own == null) return;
        Own.SetVisible(body.Visible);
        body.Followers.Add(Own);
    }

    public void TakeOff(ActorModel body)
    {
        body.RemovePart(Part);
        if (Own == null) return;
        body.Followers.Remove(Own);
        Own.Node.Destroy();
    }
}
