/// <summary>
/// A player's parts in what is over for him: an event, a race, a week's recipe. Each is kept as it was saved, by the name of its round. A clock that
/// is ahead ends a round; when it is right again, he takes his part up where it was.
/// </summary>
public sealed class EarlierParts
{
    /// <summary>In the section to which they belong.</summary>
    public const string Key = "earlier";

    private const string RoundKey = "joined";
    private const string StateKey = "left";
    private const string EndKey = "ends";

    /// <summary>The right clock's, and those of some wrong ones.</summary>
    private const int Most = 4;

    /// <summary>The last one first.</summary>
    private List<JsonMap> _parts = [];

    public bool Has(string round) => _parts.Exists(part => RoundOf(part) == round);

    /// <summary>It isn't over for him. If he doesn't take it up before its end, he ends it later, from the state in which he was.</summary>
    public void Leave(string round, BlobSaveDictionary section, string state, long end)
    {
        PutAside(round, section);
        (_parts[0][StateKey], _parts[0][EndKey]) = (state, end);
    }

    public void PutAside(string round, BlobSaveDictionary section)
    {
        var part = (JsonMap)Json.Deserialize(Json.Serialize(section))!;
        part.Remove(Key);
        part[RoundKey] = round;
        _parts = [part, .. _parts.Where(other => RoundOf(other) != round).Take(Most - 1)];
    }

    /// <summary>Null when he had none.</summary>
    public JsonMap? TakeUp(string round)
    {
        var part = _parts.Find(part => RoundOf(part) == round);
        _parts.Remove(part!);
        return part;
    }

    /// <summary>One that he has left, and that has ended meanwhile.</summary>
    public (string Round, string State)? FindUnended(long now) =>
        _parts.Find(part => part.ContainsKey(StateKey) && OrvaneUtil.GetOrDefault(part, EndKey, 0L) < now) is { } left
            ? (RoundOf(left), OrvaneUtil.GetOrDefault(left, StateKey, "")!)
            : null;

    public void Save(BlobSaveDictionary section)
    {
        if (_parts.Count > 0) section.AddObject(Key, _parts, true);
    }

    public void Restore(JsonMap section) => _parts = [.. (section.GetValueOrDefault(Key) as JsonList ?? []).OfType<JsonMap>()];

    private static string RoundOf(JsonMap part) => OrvaneUtil.GetOrDefault(part, RoundKey, "")!;
}
