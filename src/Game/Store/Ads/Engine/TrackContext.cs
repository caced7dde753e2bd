/*
 * Holds one counted thing as eight texts that can't change after construction, each passed through
 * Utils.EmptyStringToNull first, so that readers need to check only for null.
 */
namespace Orvane.Ads.Engine;

/// <summary>Something that the advertiser's side has counted, from the whole to the detail.</summary>
public sealed class TrackContext(
    string? counter, string? kingdom, string? phylum, string? clazz, string? family, string? genus, string? value, string? milestone)
{
    public string? Counter { get; } = Utils.EmptyStringToNull(counter);
    public string? Kingdom { get; } = Utils.EmptyStringToNull(kingdom);
    public string? Phylum { get; } = Utils.EmptyStringToNull(phylum);
    public string? Clazz { get; } = Utils.EmptyStringToNull(clazz);
    public string? Family { get; } = Utils.EmptyStringToNull(family);
    public string? Genus { get; } = Utils.EmptyStringToNull(genus);
    public string? Value { get; } = Utils.EmptyStringToNull(value);
    public string? Milestone { get; } = Utils.EmptyStringToNull(milestone);

    /// <summary>
    /// A null prints as nothing after its colon: with only counter gold and value 5 it begins
    /// "counter:gold kingdom: phylum:". Clazz is printed as "class".
    /// </summary>
    public override string ToString() =>
        $"counter:{Counter} kingdom:{Kingdom} phylum:{Phylum} class:{Clazz} family:{Family} genus:{Genus} value:{Value} milestone:{Milestone}";
}
