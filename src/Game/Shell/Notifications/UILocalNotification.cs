using Orvane.Core.JsonUtil;

/// <summary>A reminder that shall appear while nobody plays.</summary>
public sealed class UILocalNotification
{
    /// <summary>When, in seconds since 1970.</summary>
    public string firedateunixts { get; init; } = "";

    public string alertBody { get; init; } = "";
    public string alertTitle { get; init; } = "";
    public string alertLaunchImage { get; init; } = "";
    public string soundName { get; init; } = "";
    public string ticker { get; init; } = "";
    public string id { get; init; } = "";
    public string richImageKey { get; init; } = "";
    public bool hasAction { get; init; }

    /// <summary>Comes back when the player answers.</summary>
    public Dictionary<string, string> userInfo { get; init; } = [];

    /// <summary>Without what is empty.</summary>
    public JsonMap ToDictionary()
    {
        var map = new JsonMap { [nameof(hasAction)] = hasAction.ToString() };
        (string Key, string Value)[] texts =
        [
            (nameof(firedateunixts), firedateunixts),
            (nameof(alertBody), alertBody),
            (nameof(alertLaunchImage), alertLaunchImage),
            (nameof(soundName), soundName),
            (nameof(alertTitle), alertTitle), (nameof(ticker), ticker), (nameof(id), id), (nameof(richImageKey), richImageKey),
        ];
        foreach (var (key, value) in texts)
            if (value != "") map[key] = value;
        if (userInfo.Count > 0) map[nameof(userInfo)] = userInfo;
        return map;
    }

    public string ToJson() => Json.Serialize(ToDictionary())!;
}
