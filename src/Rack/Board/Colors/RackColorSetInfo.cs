namespace CoreRack;

/// <summary>What a level says about one colour.</summary>
public sealed class RackColorSetInfo(int index)
{
    public readonly int _index = index;
    public int _weight;

    /// <summary>The weight to come back to; 0 while none is kept.</summary>
    public int _originalWeight;

    public bool _use;

    /// <summary>The name of its picture, which is also its name in texts.</summary>
    public string? _hintSprite;

    /// <summary>The kind of piece that this colour stands for, when it isn't a fruit.</summary>
    public string? _pieceIDOverride;

    public bool _excluded;
}
