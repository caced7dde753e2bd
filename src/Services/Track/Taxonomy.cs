namespace Orvane.Qkit.Services.Track;

/// <summary>The five headings under which something is counted, from the widest to the narrowest.</summary>
public sealed record Taxonomy(string? Kingdom, string? Phylum, string? Class, string? Family, string? Genus)
{
    public string? Family { get; set; } = Family;
    public string? Genus { get; set; } = Genus;

    internal IEnumerable<(string Name, string Value)> Parts =>
        from part in new[] { (nameof(Kingdom), Kingdom), (nameof(Phylum), Phylum), (nameof(Class), Class), (nameof(Family), Family), (nameof(Genus), Genus) }
        where part.Item2 != null
        select (part.Item1, part.Item2);

    public override string ToString() => string.Join(", ", Parts.Select(static part => $"{part.Name} = {part.Value}"));
}
