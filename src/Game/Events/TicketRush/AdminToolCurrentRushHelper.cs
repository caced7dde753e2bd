/// <summary>What a stall has paid, from the way there until the way back: by the name of each currency, what has come of it.</summary>
public sealed class AdminToolCurrentRushHelper
{
    public bool levelWon { get; set; }
    public long timeStamp { get; set; }
    public int actualLevelNum { get; set; }
    public int weekNumber { get; set; }
    public JsonMap GrantItemsDelta { get; } = [];

    public void Add(string item, int delta) => GrantItemsDelta[item] = GrantItemsDelta.GetValueOrDefault(item) is int before ? before + delta : delta;

    /// <summary>What comes later still counts in it.</summary>
    public JsonMap getBlobSaveDictionary() => new()
    {
        ["levelWon"] = levelWon,
        ["TimeStamp"] = timeStamp,
        ["ActualLevelNum"] = actualLevelNum,
        ["WeekNumber"] = weekNumber,
        ["GrantitemsDelta"] = GrantItemsDelta,
    };
}
