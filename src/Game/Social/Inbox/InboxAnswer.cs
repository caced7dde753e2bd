/// <summary>What the player owes somebody for a letter that he has taken. It is saved until the publisher has it.</summary>
/// <param name="Id">The publisher passes on only one with this.</param>
/// <param name="Since">In seconds since 1970.</param>
public sealed record InboxAnswer(string To, InboxItemType Type, int PingPongCounter, string Id, long Since)
{
    private const int SecondsOfTrying = 172800;

    /// <summary>Under what it is counted. Only what welcomes a guest goes back and forth more than once.</summary>
    public Dictionary<string, string> Stats => PingPongCounter > InboxItem.NewGift
        ? new() { ["Category"] = "welcome_basket", ["Subcategory"] = "claim_send", ["Creative"] = "inbox" }
        : new() { ["Subcategory"] = "gift" };

    public bool IsTooLate => JXTime.CurrentUnix() - Since > SecondsOfTrying;

    public static InboxAnswer? Read(JsonMap saved) => OrvaneUtil.GetOrDefault(saved, "to", "") is { Length: > 0 } to
        ? new(
            to, (InboxItemType)OrvaneUtil.GetOrDefault(saved, "type", 0), OrvaneUtil.GetOrDefault(saved, "counter", 0),
            OrvaneUtil.GetOrDefault(saved, "id", "")!, OrvaneUtil.GetOrDefault(saved, "since", 0L))
        : null;

    public BlobSaveDictionary Write() => new() { { "to", To }, { "type", (int)Type }, { "counter", PingPongCounter }, { "id", Id }, { "since", Since } };
}
