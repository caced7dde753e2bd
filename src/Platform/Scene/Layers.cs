namespace Stage;

/// <summary>Names for the layers by which cameras and ray tests choose objects. A new name takes the next free number.</summary>
public static class Layers
{
    private static List<string> _names = ["Default"];

    public static int Index(string name)
    {
        var index = _names.IndexOf(name);
        if (index >= 0) return index;
        if (_names.Count == 32) throw new InvalidOperationException($"No room for the layer {name}: there are 32 already");
        _names.Add(name);
        return _names.Count - 1;
    }

    public static string Name(int index) => index >= 0 && index < _names.Count ? _names[index] : "";

    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names) mask |= 1 << Index(name);
        return mask;
    }
}
