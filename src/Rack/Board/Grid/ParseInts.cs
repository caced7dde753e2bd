using System.Globalization;

namespace CoreRack;

/// <summary>A list of whole numbers in a level script: "5, 10, 15".</summary>
public sealed class ParseInts
{
    private readonly string[] _ans;
    private readonly int _defaultValue;

    public ParseInts(string input, int defaultValue = 0)
    {
        _ans = input.Replace(" ", "").Split(',');
        listOfInts = [.. _ans.Select(text => int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture))];
        _defaultValue = defaultValue;
    }

    public List<int> listOfInts { get; }

    public int Count => listOfInts.Count;

    /// <summary>The last number also stands for all that are missing after it.</summary>
    public int GetIndex(int index) => Count == 0 ? _defaultValue : listOfInts[Math.Min(index, Count - 1)];
}
