using Orvane.Qkit;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;

/// <summary>
/// Remembers to which account the saved game of this machine is tied, at each server to another. The two games of somebody who was known elsewhere are
/// settled by <see cref="LoginManager"/>, as soon as he is signed in: where both have something, he chooses.
/// </summary>
public sealed class SavedGameBroker : ProgressiveAuthBrokerBase
{
    private const string OwnerKey = "Orvane_SocialAuth_SaveOwner";

    /// <summary>Stands behind the name of what is kept.</summary>
    public string Place { get; set; } = "";

    public override Qid? GetBlobLockedQid() => Packages.Preferences!.GetLong(OwnerKey + Place) is > 0 and var account ? new Qid(account) : null;

    public override Task SetBlobLockedQid(Qid qid)
    {
        Packages.Preferences!.SetLong(OwnerKey + Place, qid.Value);
        Packages.Preferences.Save();
        return Task.CompletedTask;
    }

    /// <summary>What he has here is written down before anything replaces it.</summary>
    public override Task MergeLocalToRemote(Qid remoteQid)
    {
        JXGameManager.SaveUserBlobImmediate(true);
        return Task.CompletedTask;
    }
}
