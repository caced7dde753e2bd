using System.Collections;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Storage;

/// <summary>What the publisher says about a campaign: what it gives, and how many have had it.</summary>
public partial class IncentivizedLinksManager
{
    private const string Definitions = "marzelmatchIncentivizedLinkInfo";
    private const string Claims = "marzelmatchIncentivizedLinkIncrement";
    private const string RetrieveClaims = "RetrieveClaimIncrementBlob";

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(3);

    private readonly RoutineHandle _granting = new();

    private CampaignEntry? ActiveCampaignData;
    private long? ActiveCampaignClaims;
    private int WebRequestsWaiting;

    /// <summary>The player will soon hear what his link gives.</summary>
    public bool IsAsking => WebRequestsWaiting > 0;

    /// <summary>What came for an earlier link says nothing about this one.</summary>
    private void AskForCampaign(string name)
    {
        (ActiveCampaignData, ActiveCampaignClaims) = (null, null);
        Ask(
            storage => storage.GetBlob(new(new Pid(Definitions), name), BlobType.Regular),
            "RetrieveCampaignBlob",
            $"Timeout: Failed to get campaign blob{name}",
            answer =>
            {
                if (name != _activeCampaign) return;
                if (answer?.Blob is { } blob) Read(blob.Blob, name);
                else Refuse(LinkFailure.Invalid);
            });
        Ask(
            storage => storage.GetBlob(new(new Pid(Claims), name), BlobType.Increment),
            RetrieveClaims,
            $"Timeout: Failed to get increment blob{name}",
            answer =>
            {
                if (name != _activeCampaign || answer == null) return;
                if (StringUtil.TryParseInvariant(answer.Blob?.Blob, out long claims)) ActiveCampaignClaims = claims;
                else LogRequest(RetrieveClaims, $"IncentivizedLinksManager::ParseCampaignBlob: Bad data for increment blob for campaign {name}");
            });
        _granting.Start(crTryGrantWhenBlobsReceived(name), this);
    }

    private void Read(string text, string name)
    {
        var data = Unpack(text);
        ActiveCampaignData = data == null ? null : CampaignEntry.CreateCampaignEntryFromBlob(data, name);
        if (ActiveCampaignData != null) return;
        Log(data == null ? $"ParseCampaignBlob: Bad data for campaign {name}" : "OnEnterMap: invalid campaign data");
        ShowLinkFailure(LinkFailure.Inactive);
    }

    private static JsonMap? Unpack(string text)
    {
        try
        {
            return Json.Deserialize(JXCloudSyncV2.GetJsonFromCompressedBlob(Convert.FromBase64String(text))) as JsonMap;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return null;
        }
    }

    private IEnumerator crTryGrantWhenBlobsReceived(string name)
    {
        while (WebRequestsWaiting > 0) yield return null;
        if (ActiveCampaignData is { } campaign)
        {
            if (ActiveCampaignClaims is not { } claims) FailForWantOfClaims(campaign);
            else if (campaign.MeetsGrantRequirements(claims)) TryGrantRewards(campaign);
        }

        if (name == _activeCampaign) _activeCampaign = "";
    }

    private void TryGrantRewards(CampaignEntry campaign) => Ask(
        storage => storage.IncrementBlob(new(new Pid(Claims), campaign.Name), BlobType.Increment, 1, true, 0, true),
        "UpdateIncrementBlob",
        $"Failed to get increment blob{campaign.Name}",
        answer =>
        {
            // Others have asked in the same moment.
            if (answer?.NewValue > campaign.MaxTotalClaims) campaign.Fail(LinkFailure.Expired, "Maximum claims reached.");
            else if (answer?.NewValue >= 1) Grant(campaign);
            else FailForWantOfClaims(campaign);
        }, error => campaign.Fail(error == StorageError.TooManyFromNetwork ? LinkFailure.Crowded : LinkFailure.Offline, "The claim was refused."));

    /// <summary>Nobody says how many have had it: he can ask again.</summary>
    private static void FailForWantOfClaims(CampaignEntry campaign) => campaign.Fail(LinkFailure.Offline, "Could not retrieve current total claims.");

    /// <param name="answer">Gets null when there is none in time.</param>
    /// <param name="refused">In its place, when the publisher has said no.</param>
    private void Ask<T>(
        Func<StorageServiceBase, Task<T>> question, string caller, string late, Action<T?> answer, Action<StorageError>? refused = null)
            where T : Result<StorageError>
    {
        if (Packages.Storage?.Service is not { } storage)
        {
            answer(null);
            return;
        }

        WebRequestsWaiting++;
        question(storage).CallbackWithTimeout((ended, isLate) =>
        {
            WebRequestsWaiting--;
            if (!this.Exists()) return;
            var result = !isLate && ended.IsCompletedSuccessfully ? ended.Result : null;
            if (result is not { IsSuccessful: true }) LogRequest(caller, isLate ? late : result?.ErrorInfo?.Message ?? "Unknown Error");
            if (refused != null && result is { IsSuccessful: false }) refused(result.ErrorValue);
            else answer(result is { IsSuccessful: true } ? result : null);
        }, _patience);
    }

    private static void LogRequest(string caller, string problem) =>
        JXDebugLog.SplunkLog($"IncentivizedLinksManaged::{caller}: {problem}", JXDebugLog.ErrorType.IncentivizedLinks);
}
