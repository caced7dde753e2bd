/// <content>How often the player and others have helped each other, with lives, moves or whatever else can be sent.</content>
public sealed partial class InboxManager
{
    private const string Helps = "helps";

    /// <summary>By the other's number; of somebody who was only a name when he wrote, by that.</summary>
    private readonly Dictionary<string, (int Received, int Given)> _helps = [];

    /// <summary>To whomever it was.</summary>
    public int TimesHelped => _helps.Values.Sum(static help => help.Given);

    /// <summary>How often he has helped the player, and the player him.</summary>
    public (int Received, int Given) HelpBetween(Friend friend)
    {
        var all = new[] { friend.PlayerID, friend.UserId }.OfType<string>().Distinct().Select(_helps.GetValueOrDefault).ToArray();
        return (all.Sum(static help => help.Received), all.Sum(static help => help.Given));
    }

    public void CountHelpTo(string person) => Count(person, 0, 1);
    public void CountHelpFrom(string person) => Count(person, 1, 0);

    private void Count(string person, int received, int given)
    {
        var known = _helps.GetValueOrDefault(person);
        _helps[person] = (known.Received + received, known.Given + given);
    }

    private BlobSaveDictionary WriteHelps()
    {
        var written = new BlobSaveDictionary();
        foreach (var (person, (received, given)) in _helps) written.Add(person, new BlobSaveList { received, given });
        return written;
    }

    private void ReadHelps(JsonMap? saved)
    {
        _helps.Clear();
        foreach (var (person, counts) in saved ?? [])
            if (counts is JsonList and [long received, long given])
                _helps[person] = ((int)Math.Clamp(received, 0, int.MaxValue), (int)Math.Clamp(given, 0, int.MaxValue));
    }
}
