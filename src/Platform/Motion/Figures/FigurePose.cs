namespace Stage;

/// <summary>What the parts of a figure do at one moment: whoever isn't named rests.</summary>
public sealed class FigurePose
{
    /// <summary>Stands for all the parts that the pose does not name.</summary>
    public const string Others = "*";

    /// <summary>The look of a part that must not be seen.</summary>
    public const string Hidden = "";

    private readonly List<string> _parts = [];
    private readonly List<PartBend> _bends = [];

    /// <summary>Degrees clockwise, lengths to the right and down, sizes as shares; the look is its usual one if none is given.</summary>
    public FigurePose Bend(string part, float turn = 0, float x = 0, float y = 0, float wide = 1, float high = 1, string? look = null)
    {
        _parts.Add(part);
        _bends.Add(new(turn, x, y, wide, high, look));
        return this;
    }

    public PartBend Of(string part)
    {
        for (var i = 0; i < _parts.Count; i++)
            if (_parts[i] == part) return _bends[i];
        return part == Others ? PartBend.None : PartBend.None with { Look = Of(Others).Look };
    }

    public void Clear()
    {
        _parts.Clear();
        _bends.Clear();
    }
}
