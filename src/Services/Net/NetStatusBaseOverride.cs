namespace Orvane.Qkit.Net;

public static class NetStatusBaseOverride
{
    /// <summary>Looks now. A status that can't look is offline.</summary>
    public static Task ForceCheckIsOnline(this NetStatusBase netStatus) => netStatus is NetStatusCommon common ? common.ActiveCheck() : Task.FromResult(false);

    public static bool IsReady(this NetStatusBase netStatus) => netStatus.WaitForFirstCheck().IsCompleted;
}
