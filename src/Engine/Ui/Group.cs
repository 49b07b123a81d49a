namespace VQ.Engine;

/// <summary>Fades or locks everything from its node down.</summary>
public sealed class Group : Component
{
    private float alpha = 1;
    private bool takesInput = true;
    private bool blocksHits = true;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Rt.Canvas?.MarkDirty();
        }
    }

    /// <summary>False makes the controls below behave as if they were switched off.</summary>
    public bool TakesInput
    {
        get => takesInput;
        set => Change(ref takesInput, value);
    }

    /// <summary>False lets the pointer through to what lies beneath.</summary>
    public bool BlocksHits
    {
        get => blocksHits;
        set => Change(ref blocksHits, value);
    }

    /// <summary>Whether the controls on a node may react: no group above says otherwise.</summary>
    public static bool Allows(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Group>() is { Running: true, TakesInput: false }) return false;
        return true;
    }

    protected override void OnEnabled() => Rt.Canvas?.MarkDirty();

    protected override void OnDisabled() => Rt.Canvas?.MarkDirty();

    private void Change(ref bool field, bool value)
    {
        if (field == value) return;
        field = value;
        Rt.Canvas?.MarkDirty();
        var controls = new List<Selectable>();
        Node.All(controls);
        foreach (var control in controls) control.RefreshState();
    }
}
