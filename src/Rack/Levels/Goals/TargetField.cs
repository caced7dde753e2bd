namespace CoreRack;

/// <summary>A section of the script that holds one goal.</summary>
public sealed class TargetField(string name, bool panelAgnostic)
{
    public string Name { get; } = name;

    /// <summary>The goal counts on every panel.</summary>
    public bool PanelAgnostic { get; } = panelAgnostic;
}
