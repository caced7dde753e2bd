using System.Collections;
using MarzelMatch.SocialAuth;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

/// <summary>
/// Signs a player in through a network that he has chosen, and settles what becomes of his saved game when he turns out to be somebody else there.
/// Whatever goes wrong on the way, the game that he has here stays.
/// </summary>
public sealed class LoginManager : Manager<LoginManager>
{
    private const string Group = "LoginError";
    private const string BlobType = "v2";
    private const string BlobName = "UserBlob";

    private Routine? _login;

    /// <summary>True when he is signed in and his saved game is settled.</summary>
    public Task<bool> DoFacebookLogin(Func<bool> ValidateGameState) =>
        DoLoginToSn(Snid.Facebook, ValidateGameState, static (phylum, classValue, value) => StatManager.TrackCount("FB", "Login", phylum, classValue, value));

    /// <summary>What he has played under his name is safe there first, as far as it can be reached.</summary>
    public async Task<Result> DoFacebookLogout()
    {
        if (Packages.SocialAuthFacebook?.Channel is not { } channel) return Result.Success();
        JXGameManager.SaveUserBlobImmediate(true);
        await JXGameManager.CloudSyncNow().Ended();
        return await channel.Disconnect().InPlace();
    }

    /// <param name="ValidateGameState">Whether the player still waits for it.</param>
    /// <param name="TrackCallback">Hears how it ended.</param>
    public Task<bool> DoLoginToSn(Snid snid, Func<bool> ValidateGameState, Action<string, string, int> TrackCallback)
    {
        var outcome = new TaskCompletionSource<bool>();
        if (_login is { IsDone: false }) Fail(outcome, "Login is already in progress. Cancelling new request");
        else _login = StartRoutine(Login(snid, ValidateGameState, TrackCallback, outcome));
        return outcome.Task;
    }

    private static IEnumerator Login(Snid snid, Func<bool> isAwaited, Action<string, string, int> track, TaskCompletionSource<bool> outcome)
    {
        if (JXGameManager.GetChannel(snid) is not SocialAuthChannelBase channel)
        {
            Fail(outcome, "SocialAuthChannelBase not found");
            yield break;
        }

        if (JXGameManager.GetPlayerId() is not { } player)
        {
            Fail(outcome, "No primary playerId found");
            yield break;
        }

        var accounts = Packages.AuthPackage!.PlayerId!.GetPrimaryQidsForPids([player]);
        yield return Wait.For(accounts);
        if (accounts is not { IsCompletedSuccessfully: true, Result.IsSuccessful: true })
        {
            Fail(outcome, "Retrieving qids failed, so we can't complete login for snid - " + snid);
            yield break;
        }

        var wasKnownThere = accounts.Result.PidMappings!.GetValueOrDefault(player)?.Exists(account => account.Snid == snid) == true;

        // Whoever he turns out to be, the game that he has here is safe at the publisher first.
        while (JXGameManager.CloudSyncIsBusy) yield return null; // that one brings an older save
        JXGameManager.SaveUserBlobImmediate(true);
        if (JXGameManager.UserBlobSaveRequested) // it couldn't be written now
        {
            outcome.SetResult(false);
            yield break;
        }

        var upload = JXGameManager.CloudSyncNow();
        yield return Wait.For(upload);
        if (!upload.IsCompletedSuccessfully
            || upload.Result is not (JXCloudSyncV2.SyncResult.Uploaded or JXCloudSyncV2.SyncResult.NoActionTaken)
            || !isAwaited())
        {
            outcome.SetResult(false);
            yield break;
        }

        var sync = JXGameManager.Instance.OrNull()?.CloudSyncInstance;
        using var cloudSyncDisabler = sync?.AddDisabler();
        var enabling = channel.Enable();
        yield return Wait.For(enabling);
        if (enabling is not { IsCompletedSuccessfully: true, Result.IsSuccessful: true } || JXGameManager.GetPlayerId() is not { } newPlayer)
        {
            outcome.SetResult(false);
            yield break;
        }

        if (newPlayer == player)
        {
            cloudSyncDisabler?.Dispose();
            outcome.SetResult(true);
            track("Success", "Same PID", 1);
        }
        else if (wasKnownThere)
        {
            yield return TakeOtherSave(channel, newPlayer, track, outcome);
        }
        else
        {
            sync?.InvalidateCAS();
            if (sync is ArcadeCloudSync arcade)
            {
                ArcadeCloudSync.AbsorbAdminModificationCountDifference();
                arcade.okToShowDialog = true;
            }

            cloudSyncDisabler?.Dispose();
            JXGameManager.CloudSyncNow();
            outcome.SetResult(true);
            track("Success", "Assign PID", 1);
        }
    }

    /// <summary>
    /// He was known in that network before, as somebody else: that one's save replaces this one. When there is none, he brings his own; when it can't be
    /// had, he stays who he was.
    /// </summary>
    private static IEnumerator TakeOtherSave(SocialAuthChannelBase channel, Pid player, Action<string, string, int> track, TaskCompletionSource<bool> outcome)
    {
        JXCloudSyncV2.SyncResult? result = null;
        new ArcadeCloudSyncPlayerIdConflict(() => player.ToString()!, BlobType, new JXBlobIO(BlobName, true)).NormalSync((ended, _) => result = ended);
        while (result == null) yield return null;
        if (result == JXCloudSyncV2.SyncResult.Downloaded)
        {
            track("ReloadGame", "", 1);
            JXGameManager.Instance.OrNull()?.DisableBlobSaveAndCloudSync(); // sheets that close with it may want to
            JXGameManager.Reload(); // first: whoever waits for the outcome must not write this game over the other one
            outcome.SetResult(true);
        }
        else if (result == JXCloudSyncV2.SyncResult.NoActionTaken)
        {
            track("Success", "Assign PID", 1);
            outcome.SetResult(true);
        }
        else
        {
            var leaving = channel.Disconnect();
            yield return Wait.For(leaving);
            track("Undone", result.ToString()!, 1);
            outcome.SetResult(false);
        }
    }

    private static void Fail(TaskCompletionSource<bool> outcome, string why)
    {
        SocialAuthLogHelper.LogError(Group, why);
        outcome.SetResult(false);
    }
}
