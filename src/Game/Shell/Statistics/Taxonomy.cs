/// <summary>The five headings under which something is counted, from the widest to the narrowest.</summary>
public sealed record Taxonomy(string? Kingdom, string? Phylum, string? Class, string? Family, string? Genus);
