using Orvane.Qkit.QLocalization;

namespace ContentBuilder.Texts;

/// <summary>One authored text with the grammar that stands below it.</summary>
internal sealed record TextEntry(string Key, string Text, int Line)
{
    public JsonMap Variations { get; } = [];
    public JsonMap Attributes { get; } = [];
    public JsonMap Cases { get; } = [];

    /// <summary>How it is said to a woman; null where that makes no difference.</summary>
    public string? ToWoman { get; set; }

    /// <summary>The names between braces, in order, each as often as it stands there.</summary>
    public List<string> Placeholders { get; } = [];

    public void AddTo(StringBundle bundle)
    {
        // The whole entry replaces one of the same key: another language's grammar is of no use.
        bundle.strings[Key] = Text;
        if (ToWoman != null) bundle.strings[Key + QLoc.ToWoman] = ToWoman;
        else bundle.strings.Remove(Key + QLoc.ToWoman);
        Replace(bundle.variations, Variations);
        Replace(bundle.defaultAttributes, Attributes);
        Replace(bundle.cases, Cases);
    }

    private void Replace(Dictionary<string, Dictionary<string, object?>> maps, JsonMap map)
    {
        if (map.Count > 0) maps[Key] = map!;
        else maps.Remove(Key);
    }
}
