using System.Globalization;
using System.Collections;

namespace CoreRack;

/// <summary>The colours that the next new pieces will have.</summary>
public sealed class RackColorList
{
    public const int ColorListMax = 20;

    private const string ColorListKey = "ColorList";
    private const string ColorInfoKey = "ColorInfo";

    private readonly Rack _rack;
    private readonly bool _isRegulated = CoreRackSettings.RegulatedColors;

    /// <summary>A ring: each new colour takes the place of the one that has left.</summary>
    private readonly List<int> _colors = new(ColorListMax);
    private int _first;

    public RackColorList(Rack rack)
    {
        _rack = rack;
        for (var i = 0; i < ColorListMax; i++) AddColor();
    }

    /// <summary>The first comes next.</summary>
    public List<int> ColorList
    {
        get => [.. _colors[_first..], .. _colors[.._first]];
        set
        {
            _first = 0;
            _colors.Clear();
            _colors.AddRange(value);
        }
    }

    /// <summary>How often each colour stands in the list.</summary>
    public Dictionary<int, int> ColorInfo => ColorList.CountBy(static color => color).ToDictionary();

    public void AddColor() => _colors.Insert(_first == 0 ? _colors.Count : _first++, DrawColor());

    /// <summary>Takes the first colour and draws one for the end.</summary>
    public int RemoveAndAddColor()
    {
        var color = _colors[_first];
        _colors[_first] = DrawColor();
        if (++_first == _colors.Count) _first = 0;
        return color;
    }

    /// <summary>Draws the list anew: the weights have changed.</summary>
    public void RebuildColorList()
    {
        for (var i = 0; i < _colors.Count; i++) _colors[i] = DrawColor();
        _first = 0;
    }

    /// <summary>What brings back the colours that come next now.</summary>
    public Action GetRackColorListUndoRedo()
    {
        var colors = ColorList;
        return () => ColorList = colors;
    }

    public void Serialize(Dictionary<string, object?> dict)
    {
        dict[ColorListKey] = ColorList;
        dict[ColorInfoKey] = ColorInfo;
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        var colors = dict.GetValueOrDefault(ColorListKey) as IList ?? Array.Empty<int>();
        ColorList = [.. colors.Cast<object>().Select(static color => Convert.ToInt32(color, CultureInfo.InvariantCulture))];
    }

    private int DrawColor() => _rack.ColorSet.GetRandomColor(_rack, _isRegulated, true);
}
