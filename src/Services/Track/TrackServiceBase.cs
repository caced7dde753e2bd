using Orvane.Core.Platform;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

public abstract partial class TrackServiceBase
{
    private const string DeprecatedAPI = "DeprecatedAPI";

    protected static readonly Task<Result> Done = Task.FromResult(Result.Success());

    /// <summary>Follows the fourth draft of how a player is named in an upload.</summary>
    public bool IsThisDraft4Strategy { get; protected init; }

    public abstract string? CurrentQid { get; }
    public abstract string? CurrentPlayerId { get; }

    protected JsonTrackCallFactory Calls { get; } = new();

    public virtual JsonTrackCallFactory? GetTrackCallFactory() => Calls;

    /// <summary>Doesn't wait until there is more to send.</summary>
    public abstract void SendImmediately();

    public abstract Task<TrackMultiResult> LogMulti(IReadOnlyCollection<TrackCallBase>? trackCalls);
    public abstract Task<TrackMultiResult> LogMultiCount(IReadOnlyCollection<TrackCallBase>? trackCalls);
    public abstract Task<Result<LogBatchResult, LogBatchError>> LogBatch(IReadOnlyCollection<TrackCallBase>? trackCalls);
    public abstract Task<Result<TrackEventError>> LogEvent(TrackEventBase? trackEvent);
    public abstract Task<Result<LogEventsResult, LogEventsError>> LogEvents(IReadOnlyCollection<TrackEventBase>? trackEvents);

    /// <summary>The number of this run.</summary>
    public abstract long? AppLoadId();

    /// <summary>The number of this run, or of the player's latest return to it.</summary>
    public abstract long? CurrentAppLoadId();

    public long? InitializeAppLoadId() => InitializeAppLoadId(DeprecatedAPI);
    public abstract long? InitializeAppLoadId(string action, bool analyticsTriggered = false);

    /// <summary>The player is back.</summary>
    public long? RefreshAppLoadId() => RefreshAppLoadId(DeprecatedAPI);

    /// <inheritdoc cref="RefreshAppLoadId()"/>
    public abstract long? RefreshAppLoadId(string action, bool analyticsTriggered = false);

    public abstract Task<AnalyticsFlowResult> GetAnalyticsFlow(string? appId);
    public abstract Task<AnalyticsFlowResult> GetSandboxAndAnalyticsFlow(string? appId);

    public Task<SendKeyResult> BuildSendKey(
        string? channel, Taxonomy? taxonomy = null, int? externalSendId = null, ClientId? fromClientId = null, ClientId? toClientId = null,
        int? toGameId = null, Snid? toSnid = null,
        Qid? toQid = null, Pid? fromPlayerId = null, Pid? targetPlayerId = null, Pid? sendPlayerId = null) =>
        RequestSendKey("buildSendKey", new TrackRecord()
            .Put("channel", channel)
            .Headings(taxonomy)
            .IfSet("externalSendId", externalSendId)
            .IfSet("fromClientId", fromClientId)
            .IfSet("toClientId", toClientId)
            .IfSet("toGameId", toGameId)
            .IfSet("toSnid", toSnid)
            .IfSet("toQid", toQid)
            .IfSet("fromPlayerId", fromPlayerId)
            .IfSet("targetPlayerId", targetPlayerId)
            .IfSet("sendPlayerId", sendPlayerId).Json);

    public Task<SendKeyResult> RebuildSendKey(
        string? sendKeyOld, string? overrideChannel = null, Taxonomy? overrideTaxonomy = null, int? overrideExternalSendId = null, string? overrideKey1 = null,
        string? overrideKey2 = null, string? overrideKey3 = null, string? overrideKey4 = null, string? overrideKey5 = null, bool? setNewSendTime = null,
        ClientId? overrideFromClientId = null, ClientId? overrideToClientId = null, int? overrideToGameId = null, Snid? overrideToSnid = null,
        Qid? overrideToQid = null,
        Pid? overrideFromPlayerId = null, Pid? overrideTargetPlayerId = null, Pid? overrideSendPlayerId = null) =>
        RequestSendKey("rebuildSendKey", !Preconditions.NotNullOrEmpty(sendKeyOld, "!string.IsNullOrEmpty(sendKeyOld)") ? null : new TrackRecord()
            .Put("sendKeyOld", sendKeyOld)
            .OverrideHeadings(overrideTaxonomy)
            .IfSet("overrideChannel", overrideChannel)
            .IfSet("overrideExternalSendId", overrideExternalSendId)
            .IfSet("setNewSendTime", setNewSendTime).OverrideKeys(overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5)
            .IfSet("overrideFromClientId", overrideFromClientId).IfSet("overrideToClientId", overrideToClientId).IfSet("overrideToGameId", overrideToGameId)
            .IfSet("overrideToSnid", overrideToSnid).IfSet("overrideToQid", overrideToQid).IfSet("overrideFromPlayerId", overrideFromPlayerId)
            .IfSet("overrideTargetPlayerId", overrideTargetPlayerId).IfSet("overrideSendPlayerId", overrideSendPlayerId).Json);

    /// <param name="call">Null when it was incomplete.</param>
    protected abstract Task<Result> Log(TrackApi api, JsonTrackCall? call);

    /// <param name="player">Null for whoever has signed in.</param>
    protected abstract Task<Result> LogWithPlayer(TrackApi api, Pid? player, Func<Pid?, JsonTrackCall?> make);

    /// <param name="record">Null when it was incomplete.</param>
    protected internal abstract Task<SendKeyResult> RequestSendKey(string call, JsonFragment? record);
}
