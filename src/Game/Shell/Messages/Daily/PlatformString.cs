/// <summary>A text for each store in which the game is sold.</summary>
public class PlatformString
{
    public string? iOS { get; private init; }
    public string? amazon { get; private init; }
    public string? android { get; private init; }

    /// <summary>Null unless there are exactly three.</summary>
    public static PlatformString? Parse(JsonMap texts) => texts.Count != 3 ? null : new PlatformString
    {
        iOS = CollectionsUtil.GetString(texts, nameof(iOS)),
        amazon = CollectionsUtil.GetString(texts, nameof(amazon)),
        android = CollectionsUtil.GetString(texts, nameof(android)),
    };

    public string? GetString() => android;
}
