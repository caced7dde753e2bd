/// <summary>The headings of a dialog that another object counts for it.</summary>
public class StatParameters(string kingdom, string phylum, string classValue, string family, string genus, string milestone)
{
    public string _kingdom = kingdom;
    public string _phylum = phylum;
    public string _classValue = classValue;
    public string _family = family;
    public string _genus = genus;
    public string _milestone = milestone;
}
