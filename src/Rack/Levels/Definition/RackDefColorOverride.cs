namespace CoreRack;

/// <summary>A colour that gets another weight after some moves.</summary>
public sealed class RackDefColorOverride
{
    public int _index;
    public int _moveCount;
    public int _weight;

    /// <summary>It has fired, or its colour left the level before it could.</summary>
    public bool _triggered;
}
