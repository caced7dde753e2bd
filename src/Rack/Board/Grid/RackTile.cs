namespace CoreRack;

/// <summary>Who owns the ground under a cell, in the levels in which ground is won.</summary>
public sealed class RackTile
{
    public enum Owner
    {
        None = 0,
        Yours = 1,
        Theirs = 2,
        Path = 3,
        ShortestPath = 4,
        Spread = 5,
    }

    public int CurrLevel { get; set; }
    public Owner CurrOwner { get; set; }

    /// <summary>What shows the tile; the view's business.</summary>
    public SceneObject? Indicator { get; set; }

    public bool ShouldSpread { get; set; }
}
