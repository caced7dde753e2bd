using Orvane.Core.Platform;
using Orvane.Qkit.Services.Common;

namespace Orvane.SocialAuth.Common;

public static class SocialAuthTracker
{
    private const string Client = "client";

    public static bool HasTrackingPrerequisite(SocialAuthCommonSettings? settings) => settings is { TrackAdapter: not null };

    /// <summary>An account was made. What would tell this machine from others in the whole world isn't told.</summary>
    public static void LogPrimaryQidAssigned(SocialAuthCommonSettings? settings, Snid snid, Qid qid) =>
        settings?.TrackAdapter?.LogAssociate("snuid_qid_assign", null, (long)snid, 0, null, null, null, Client);

    /// <summary>The account belongs to another player now.</summary>
    public static void LogPidSwapped(SocialAuthCommonSettings? settings, Snid snid, Pid oldPid, Pid newPid)
    {
        if (long.TryParse(oldPid.ToString(), out var old))
            settings?.TrackAdapter?.LogAssociate("snuid_playerid_swap", DeviceInfo.DeviceUniqueIdentifier, (long)Snid.Orvane, old, null, null, null, Client);
    }
}
