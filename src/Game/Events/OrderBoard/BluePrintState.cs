/// <summary>What has become of the drawing of a machine, or of a gear for one.</summary>
public enum BluePrintState
{
    /// <summary>The workshop's level that brings it is still to come.</summary>
    LOCKED,

    /// <summary>Drawn, and not built yet.</summary>
    BLUEPRINTS,

    BUILT,

    /// <summary>The gear is in.</summary>
    UPGRADED,
}
