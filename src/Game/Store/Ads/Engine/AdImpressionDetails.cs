/*
 * Holds the details of one impression as text, read from a JSON object by CreateFromJSON. Null
 * input gives null, while JSON that is not an object throws.
 */
namespace Orvane.Ads.Engine;

/// <summary>What was shown last, as the advertiser's side knows it.</summary>
public sealed record AdImpressionDetails
{
    public string? impressionId { get; init; }
    public string? slotName { get; init; }
    public string? slotType { get; init; }
    public string? creativeType { get; init; }
    public string? lineItemId { get; init; }
    public string? creativeId { get; init; }
    public string? providerId { get; init; }
    public string? network { get; init; }
    public string? attemptDate { get; init; }
    public string? adGroupId { get; init; }

    /// <exception cref="FormatException">It is no object.</exception>
    public static AdImpressionDetails? CreateFromJSON(string? jsonString)
    {
        if (jsonString == null) return null;
        var map = Json.Deserialize(jsonString) as JsonMap ?? throw new FormatException("The details of an impression are no object.");
        // The JSON keys come from the property names, so renaming a property also changes the key
        // that is looked up.
        return new()
        {
            impressionId = Text(nameof(impressionId)), slotName = Text(nameof(slotName)), slotType = Text(nameof(slotType)),
            creativeType = Text(nameof(creativeType)), lineItemId = Text(nameof(lineItemId)), creativeId = Text(nameof(creativeId)),
            providerId = Text(nameof(providerId)),
            network = Text(nameof(network)),
            attemptDate = Text(nameof(attemptDate)),
            adGroupId = Text(nameof(adGroupId)),
        };

        // A missing key and a value that is not a string both give null: a lineItemId sent as the
        // number 42 is not converted to "42".
        string? Text(string key) => map.GetValueOrDefault(key) as string;
    }
}
