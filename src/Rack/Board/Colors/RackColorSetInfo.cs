namespace CoreRack;

/// <summary>What a level says about one colour.</summary>
public sealed class RackColorSetInfo(int index)
{
    // Words in the name of its picture.
    private const string kHiddenRackRevealedItemName = RackColorSet.BUCKET_NAME;
    private const string kRainbowPlumpName = "Plump";

    public readonly int _index = index;
    public int _weight;

    /// <summary>The weight to come back to; 0 while none is kept.</summary>
    public int _originalWeight;

    public bool _use;

    /// <summary>The name of its picture, which is also its name in texts.</summary>
    public string? _hintSprite
    {
        get;
        set
        {
            field = value;
            IsCover = value?.Contains(kHiddenRackRevealedItemName, StringComparison.Ordinal) == true;
            IsPlump = value?.Contains(kRainbowPlumpName, StringComparison.Ordinal) == true;
        }
    }

    /// <summary>It covers what the level hides.</summary>
    public bool IsCover { get; private set; }

    /// <summary>It counts several times.</summary>
    public bool IsPlump { get; private set; }

    /// <summary>The kind of piece that this colour stands for, when it isn't a fruit.</summary>
    public string? _pieceIDOverride;

    public bool _excluded;
}
