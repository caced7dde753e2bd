using Orvane.Core.Platform;

/// <summary>What is kept: each machine has its own count, and those of the others travel along.</summary>
public partial class AdTrackerManager
{
    private const string SeenOffer = "seenW2eMotd";
    private const string Attempts = "motdAttemptCount";
    private const string SeenCount = "softPromptSeenCount";
    private const string LastSeen = "softPromptLastSeenTimestamp";

    private readonly Dictionary<string, DeviceTrackerInfo> _deviceTrackerData = [];

    public sealed record DeviceTrackerInfo(int SoftPromptSeenCount, long SoftPromptLastSeenTimestamp);

    private static string ThisDevice => DeviceInfo.DeviceUniqueIdentifier;

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var data = new BlobSaveDictionary();
        foreach (var (device, known) in _deviceTrackerData)
            if (device != ThisDevice) data.Add(device, Write(known));
        data.Add(SeenOffer, HasSeenW2EMotd);
        data.Add(Attempts, CurrentW2EMotdAttemptCount);
        data.Add(ThisDevice, Write(new(SoftPromptSeenCount, SoftPromptLastSeenTimestamp)));
        return data;
    }

    /// <summary>Nothing has changed by it, so nothing is saved in the middle of loading.</summary>
    public void RestoreFromBlobData(JsonMap data)
    {
        HasSeenW2EMotd = OrvaneUtil.GetOrDefault(data, SeenOffer, false);
        CurrentW2EMotdAttemptCount = OrvaneUtil.GetOrDefault(data, Attempts, 0);
        foreach (var (device, saved) in data)
            if (saved is JsonMap values)
                _deviceTrackerData[device] = new(OrvaneUtil.GetOrDefault(values, SeenCount, 0), OrvaneUtil.GetOrDefault(values, LastSeen, 0L));
        if (_deviceTrackerData.TryGetValue(ThisDevice, out var own))
            (_softPromptSeenCount, SoftPromptLastSeenTimestamp) = (own.SoftPromptSeenCount, own.SoftPromptLastSeenTimestamp);
    }

    private static BlobSaveDictionary Write(DeviceTrackerInfo known) =>
        new() { { SeenCount, known.SoftPromptSeenCount }, { LastSeen, known.SoftPromptLastSeenTimestamp } };
}
