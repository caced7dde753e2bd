namespace CoreRack;

/// <summary>Gives an effect one of its own colours, by number.</summary>
public sealed class ParticleSystemSetStartColor : RackBehaviour
{
    public ParticleSystem? Target { get; set; }
    public Color[] StartColors { get; set; } = [];

    /// <summary>Those below the target take the colour, too.</summary>
    public bool SetChildren { get; set; }

    private List<ParticleSystem> _children = [];

    public void SetStartColor(int colorIndex)
    {
        if (!Target.Exists() || colorIndex < 0 || colorIndex >= StartColors.Length) return;
        Target.StartColor = StartColors[colorIndex];
        foreach (var child in _children) child.StartColor = StartColors[colorIndex];
    }

    protected override void OnCreated()
    {
        Target ??= Get<ParticleSystem>();
        if (SetChildren && Target.Exists()) _children = Target.Object.AllBelow<ParticleSystem>();
    }
}
