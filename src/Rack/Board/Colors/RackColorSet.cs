namespace CoreRack;

/// <summary>The colours of a level and how often each is to come. Draws depend on the order in which the colours were named.</summary>
public sealed partial class RackColorSet
{
    /// <summary>The colour that is nothing but to be cleared away.</summary>
    public const string BUCKET_NAME = "Clear";

    /// <summary>One for each letter.</summary>
    public const int MostColors = 'z' - 'a' + 1;

    /// <summary>The level's colour letters.</summary>
    public string Codes = "";

    public HashSet<int> ExcludedRandomColorIndexes = [];

    private readonly List<RackColorSetInfo> _colorInfo = [];

    /// <summary>By colour; what is no letter comes first.</summary>
    private readonly RackColorSetInfo?[] _infoOfColor = new RackColorSetInfo?[MostColors + 1];

    /// <summary>'a' is 0; -1 for what is no letter.</summary>
    public static int ConvertFruitCodeToIndex(char code) => code is >= 'a' and <= 'z' ? code - 'a' : -1;

    public RackColorSetInfo? GetInfo(int index, bool create = false)
    {
        if ((uint)(index + 1) >= (uint)_infoOfColor.Length) return null;
        return _infoOfColor[index + 1] ?? (create ? Add(new RackColorSetInfo(index)) : null);
    }

    /// <summary>Becomes a copy of another set, as that is now.</summary>
    public void Duplicate(RackColorSet src)
    {
        _colorInfo.Clear();
        Array.Clear(_infoOfColor);
        foreach (var info in src._colorInfo)
        {
            Add(new RackColorSetInfo(info._index)
            {
                _weight = info._weight,
                _use = info._use,
                _hintSprite = info._hintSprite,
                _pieceIDOverride = info._pieceIDOverride,
                _excluded = info._excluded,
            });
        }

        _randomResults.Clear();
        ExcludedRandomColorIndexes = src.ExcludedRandomColorIndexes;
        Codes = src.Codes;
        _listsAreCurrent = false;
    }

    /// <summary>A colour without a weight of its own gets 1.</summary>
    public void SetupFromCodesAndWeights(string codes, IReadOnlyList<int> inputWeights)
    {
        Codes = codes;
        for (var i = 0; i < codes.Length; i++)
        {
            var info = GetInfo(ConvertFruitCodeToIndex(codes[i]), true)!;
            info._weight = i < inputWeights.Count ? inputWeights[i] : 1;
            info._use = true;
        }

        _listsAreCurrent = false;
    }

    public void AddHintSpriteName(int index, string name) => GetInfo(index, true)!._hintSprite = name;

    public void AddPieceIDOverride(int index, string pieceID) => GetInfo(index, true)!._pieceIDOverride = pieceID;

    public string? GetPieceIDOverride(int index) => GetInfo(index)?._pieceIDOverride;

    public void SetExcluded(int index, bool value)
    {
        GetInfo(index, true)!._excluded = value;
        ExcludedRandomColorIndexes.Add(index);
    }

    public bool IsExcluded(int index) => GetInfo(index) is not { _excluded: false };

    public int GetWeight(int index) => GetInfo(index)?._weight ?? 0;

    public void SetWeight(int index, int weight, bool forceUse)
    {
        if (GetInfo(index) is not { } info) return;
        info._weight = weight;
        info._use = weight > 0 || forceUse;
        _listsAreCurrent = false;
    }

    public List<int> GetExcludeIndicies() => [.. _colorInfo.Where(info => info._excluded).Select(info => info._index)];

    public List<int> GetAllDefinedIndexed() => [.. _colorInfo.Select(info => info._index)];

    public string? GetColorHintName(int index, string? defaultValue = null) => GetInfo(index) is { } info ? info._hintSprite : defaultValue;

    /// <summary>The colour of that name; -1 when the level doesn't use it.</summary>
    public int GetFoodIndex(string foodName, bool allColors = false)
    {
        var found = -1;
        foreach (var info in _colorInfo)
            if (info._hintSprite == foodName && (info._use || allColors)) found = info._index;
        return found;
    }

    public int ChangeIfNeeded(Rack rack, int index) => GetInfo(index) is { _use: true } ? index : GetRandomColor(rack, false, false);

    /// <summary>The colour never comes again; the weights of the others become percentages.</summary>
    public void RemoveColorFromUse(int foodIndex)
    {
        if (GetInfo(foodIndex) is { _use: true } removed)
        {
            removed._use = false;
            removed._weight = 0;
        }

        var sum = _colorInfo.Where(info => info._use).Sum(info => info._weight);
        foreach (var info in _colorInfo)
            if (info._use) info._weight = sum == 0 ? 0 : info._weight * 100 / sum;
        _listsAreCurrent = false;
    }

    private RackColorSetInfo Add(RackColorSetInfo info)
    {
        _colorInfo.Add(info);
        return _infoOfColor[info._index + 1] = info;
    }
}
