namespace Stage;

/// <summary>The coarsest order of drawing: names from the hindmost to the foremost. A new name lies above all others.</summary>
public static class SortingLayers
{
    private static List<string> _names = ["Default"];

    /// <summary>Puts them in this order above "Default"; those named before keep their places among themselves.</summary>
    public static void Arrange(params ReadOnlySpan<string> names)
    {
        foreach (var name in names) Index(name);
    }

    public static int Index(string name)
    {
        var index = _names.IndexOf(name);
        if (index >= 0) return index;
        _names.Add(name);
        return _names.Count - 1;
    }

    public static string Name(int index) => index >= 0 && index < _names.Count ? _names[index] : "";
}
