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

    public RackColorList(Rack rack)
    {
        _rack = rack;
        for (var i = 0; i < ColorListMax; i++) AddColor();
    }

    public List<int> ColorList { get; set; } = new(ColorListMax + 1);

    /// <summary>How often each colour stands in the list.</summary>
    public Dictionary<int, int> ColorInfo => ColorList.CountBy(static color => color).ToDictionary();

    public void AddColor() => ColorList.Add(_rack.ColorSet.GetRandomColor(_rack, _isRegulated, true));

    /// <summary>Takes the first colour and draws one for the end.</summary>
    public int RemoveAndAddColor()
    {
        var color = ColorList[0];
        ColorList.RemoveAt(0);
        AddColor();
        return color;
    }

    /// <summary>Draws the list anew: the weights have changed.</summary>
    public void RebuildColorList()
    {
        var count = ColorList.Count;
        ColorList.Clear();
        for (var i = 0; i < count; i++) AddColor();
    }

    public void Serialize(Dictionary<string, object?> dict)
    {
        dict[ColorListKey] = new List<int>(ColorList);
        dict[ColorInfoKey] = ColorInfo;
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        ColorList.Clear();
        if (dict.GetValueOrDefault(ColorListKey) is IList colors)
            foreach (var color in colors) ColorList.Add(Convert.ToInt32(color, CultureInfo.InvariantCulture));
    }
}
