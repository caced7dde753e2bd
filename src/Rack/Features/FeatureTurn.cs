namespace CoreRack;

/// <summary>After which turns a feature acts on the board by itself.</summary>
public enum FeatureTurn
{
    None,

    /// <summary>Once, after a turn that used a move.</summary>
    AfterMove,

    /// <summary>Once, after a turn that used a move or a power-up.</summary>
    AfterAction,

    /// <summary>After every turn, each time the order is gone through.</summary>
    Always,
}
