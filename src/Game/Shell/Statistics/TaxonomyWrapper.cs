/// <summary>Under which five headings a reward is counted; a missing one is filled in when it is granted.</summary>
public class TaxonomyWrapper(string? kingdom = null, string? phylum = null, string? classValue = null, string? family = null, string? genus = null)
{
    public string? Kingdom = kingdom;
    public string? Phylum = phylum;
    public string? Class = classValue;
    public string? Family = family;
    public string? Genus = genus;
}
