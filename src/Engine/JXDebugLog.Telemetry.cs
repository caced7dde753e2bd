using Orvane.Qkit;
using Orvane.Qkit.Services.Log;

/// <summary>What the publisher hears of an event. Whoever reports one is never harmed by it, on whatever thread he is.</summary>
public partial class JXDebugLog
{
    private const int AllOfThem = 100;
    private const int LongestValue = 128;

    /// <summary>An event is about to be sent: whoever knows something about the game adds it. It may come on any thread.</summary>
    public static event Action<JsonMap>? Describing;

    public static string GetQRTKeyForSplunkSampling(string errorType) => NameOf(errorType) + "_samplerate";

    /// <summary>Whether an event is to be sent this time.</summary>
    public static bool GetSplunkQRTSample(string key, int defaultRate) =>
        ServicePackages.IsOnline && JXQRuntime.GetOrDefault("SplunkLog", false) && LogSampler.Chooses(JXQRuntime.GetOrDefault(key, defaultRate));

    /// <summary>To the length that is allowed for events of that type.</summary>
    public static string Truncate(string text, string errorType)
    {
        var length = Math.Max(0, JXQRuntime.GetOrDefault(NameOf(errorType) + "_splunklen", LongestValue));
        return text.Length > length ? text[..length] : text;
    }

    private static string NameOf(string errorType) => errorType == "" ? "debugLog" : errorType;

    private static void Send(string message, string errorType, string extraPayload, LogLevel logLevel, Dictionary<string, string>? extraKVPs)
    {
        if (ServicePackages.LogService?.Service is not { } service) return;
        try
        {
            var record = CreateRecord(message, errorType, extraPayload, extraKVPs);
            if (MainThread.IsCurrent) service.Log(logLevel.ToString(), record);
            else MainThread.Post(() => service.Log(logLevel.ToString(), record));
        }
        catch (Exception error)
        {
            StageLog.Info($"An event was not sent: {error.Message}");
        }
    }

    private static JsonMap CreateRecord(string message, string errorType, string extraPayload, Dictionary<string, string>? extraKVPs)
    {
        var record = new JsonMap();
        if (MainThread.IsCurrent) // the device and the scene answer to no other
        {
            record["systemLanguage"] = JXPlugin.GetApplicationSystemLanguage();
            record["deviceModel"] = JXPlugin.GetModel();
            record["deviceName"] = OrvaneConstants.DeviceName;
            record["deviceType"] = "Desktop";
        }

        record["errorType"] = NameOf(errorType);
        // A service's logger carries its type's name.
        if (PackageDataManager.FindPackage(errorType) is { } package) (record["PackageName"], record["PackageVersion"]) = package;
        Describing?.Invoke(record);
        if (message != "") record["msg"] = Truncate(message, errorType);
        var parts = extraPayload.Split('&', '=');
        if (parts.Length > 1)
            for (var i = 0; i < parts.Length - 1; i += 2) record[parts[i]] = Truncate(parts[i + 1], errorType);
        else if (extraPayload != "") record["extraPayload"] = Truncate(extraPayload, errorType);
        foreach (var (key, value) in extraKVPs ?? []) record.Add(key, Truncate(value, errorType));
        return record;
    }
}
