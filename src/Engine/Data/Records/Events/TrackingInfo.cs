using MarzelMatch.Data;

/// <summary>One of the game's counts, by which a deed is known. What is empty fits everything.</summary>
public class TrackingInfo
{
    [Field(1)] public string Counter { get; set; } = "";
    [Field(2)] public string Kingdom { get; set; } = "";
    [Field(3)] public string Phylum { get; set; } = "";
    [Field(4)] public string Class { get; set; } = "";
    [Field(5)] public string Family { get; set; } = "";
    [Field(6)] public string Genus { get; set; } = "";
    [Field(7)] public string MileStone { get; set; } = "";

    /// <summary>Each time is one point, whatever the count's own number is.</summary>
    [Field(8)] public bool overrideValue { get; set; }

    /// <param name="texts">From the counter to the milestone.</param>
    public bool Fits(params ReadOnlySpan<string?> texts)
    {
        string[] wanted = [Counter, Kingdom, Phylum, Class, Family, Genus, MileStone];
        for (var i = 0; i < wanted.Length; i++)
            if (wanted[i] != "" && !string.Equals(wanted[i], texts[i], StringComparison.OrdinalIgnoreCase)) return false;
        return true;
    }
}
