namespace Stage;

/// <summary>Ties one side of a widget to another object: to a place from 0 to 1 across it, and so many units beside that.</summary>
public sealed record Anchor(SceneObject Target, float Relative, float Absolute = 0);

/// <summary>When a widget follows its anchors.</summary>
public enum AnchorUpdate
{
    /// <summary>When it is enabled, and when the window changes its size.</summary>
    Once,
    Always,
}
