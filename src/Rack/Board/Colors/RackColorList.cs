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
    public Dictionary<int, int> ColorInfo { get; private set; } = [];

    public void AddColor()
    {
        var color = _rack.ColorSet.GetRandomColor(_rack, _isRegulated, true);
        ColorList.Add(color);
        ColorInfo[color] = ColorInfo.GetValueOrDefault(color) + 1;
    }

    /// <summary>Takes the first colour and draws one for the end.</summary>
    public int RemoveAndAddColor()
    {
        var color = ColorList[0];
        ColorList.RemoveAt(0);
        Discount(color);
        AddColor();
        return color;
    }

    /// <summary>Draws the list anew: the weights have changed.</summary>
    public void RebuildColorList()
    {
        var count = ColorList.Count;
        foreach (var color in ColorList) Discount(color);
        ColorList.Clear();
        for (var i = 0; i < count; i++) AddColor();
    }

    public void Serialize(Dictionary<string, object?> dict)
    {
        dict[ColorListKey] = new List<int>(ColorList);
        dict[ColorInfoKey] = new Dictionary<int, int>(ColorInfo);
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        ColorList.Clear();
        ColorInfo.Clear();
        if (dict.GetValueOrDefault(ColorListKey) is IList colors)
            foreach (var color in colors) ColorList.Add(ToInt(color));
        if (dict.GetValueOrDefault(ColorInfoKey) is IDictionary info)
            foreach (DictionaryEntry entry in info) ColorInfo[ToInt(entry.Key)] = ToInt(entry.Value);
    }

    private static int ToInt(object? value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    private void Discount(int color) => ColorInfo[color] = Math.Max(0, ColorInfo.GetValueOrDefault(color) - 1);
}
