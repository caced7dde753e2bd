/// <summary>Why the publisher's copy took the place of the saved game.</summary>
public sealed class KeepRemoteArgs(string action, string op, string result, string remoteValue, string localValue)
{
    public void SendStat() => StatManager.TrackCount("keep_remote", action, op, result, localValue, remoteValue, 1);

    public string GetSplunkParams() => $"action={action}&op={op}&result={result}&remoteValue={remoteValue}&localValue={localValue}";
}
