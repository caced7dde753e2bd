namespace Stage;

/// <summary>A figure in a scene: it stands on its object's place.</summary>
public sealed class FigureRenderer : Renderer
{
    private Puppet? _puppet;

    /// <summary>As in <see cref="Puppet.Find"/>.</summary>
    public string Figure
    {
        get => _puppet?.Name ?? "";
        set => _puppet = Puppet.Find(value);
    }

    public Puppet? Puppet => _puppet;

    /// <summary>How many of the figure's units make one of the object's.</summary>
    public float PerUnit { get; set; } = SpriteRenderer.CellUnits;

    public override Rect Bounds => _puppet == null ? default : new(-_puppet.Height / 2 / PerUnit, 0, _puppet.Height / PerUnit, _puppet.Height / PerUnit);

    protected internal override void OnFrame() => _puppet?.Step(StageClock.Delta);

    protected internal override void Draw(Painter painter) => _puppet?.Draw(painter, Object.WorldMatrix, 1 / PerUnit);
}
