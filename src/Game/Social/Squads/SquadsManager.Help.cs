using Orvane.Core.Util;
using Orvane.Qkit.Services.Conversation;

/// <content>Asking each other for lives.</content>
public sealed partial class SquadsManager
{
    /// <summary>So many can help with one request.</summary>
    public const int MAX_HELPERS = 5;

    private SquadPromises Promises => field ??= new(this);

    /// <summary>When he last asked for lives.</summary>
    public long LastRequestedLivesTime { get; private set; }

    /// <summary>As long a request stands, and so long he waits until he can ask again. In seconds.</summary>
    public static long RequestLivesCooldown => JXProtoDatabase.GetSetting("squads_master_request_lives_cooldown");

    public long SecondsUntilNextRequest =>
        new Rest(LastRequestedLivesTime + RequestLivesCooldown, RequestLivesCooldown).Left(JXTime.CurrentServerTimeWithOffset);

    public static bool IsHelpRequestValid(Message message) => IsRequest(message, MessageType.HelpRequest);
    public static bool IsShardsRequestValid(Message message) => IsRequest(message, MessageType.ShardsRequest);
    public static bool IsHelpRequestExpired(Message message) => IsHelpRequestValid(message) && IsTooOld(message);

    /// <summary>Nobody needs crystals any more when the jelly is gone.</summary>
    public static bool IsShardsRequestExpired(Message message) =>
        IsShardsRequestValid(message) && (IsTooOld(message) || RorevUverEventManager.ActiveContext == null);

    /// <summary>Who needs it.</summary>
    public static string GetRequester(Message message) => Text(message, "requestPid") ?? "";

    public static bool IsSelfHelpRequest(Message message) => IsHelpRequestValid(message) && GetRequester(message) == OwnId;
    public static bool IsSelfShardsRequest(Message message) => IsShardsRequestValid(message) && GetRequester(message) == OwnId;

    /// <summary>Who has helped with it.</summary>
    public static IReadOnlyList<string> GetHelpers(Message message) =>
        message.Meta == null
            ? []
            : [.. (OrvaneUtil.GetList<object>(message.Meta, "args") ?? []).OfType<JsonMap>()
                .SelectMany(static helper => helper.Values)
                .Select(static id => $"{id}")
                .Distinct()];

    /// <summary>Whoever has left the squad meanwhile needs nothing from it.</summary>
    public static bool CanHelp(Message message) => (IsHelpRequestValid(message) && !IsSelfHelpRequest(message) && !IsHelpRequestExpired(message)
            || IsShardsRequestValid(message) && !IsSelfShardsRequest(message) && !IsShardsRequestExpired(message)) && !IsMessageRemoved(message)
        && GetHelpers(message).Count < MAX_HELPERS && !HasHelped(message) && Instance.OrNull()?.IsMemberOfCurrentSquad(message.Pid) == true;

    /// <summary>What he could use, as others read it.</summary>
    public static string GetRequest(Message message) =>
        QLoc.T2("Dialogs", IsShardsRequestValid(message) ? "GR_Crystals_Request" : "SS_Chat_CouldUseLife", "name", GetPlayerName(message));

    public static bool HasHelped(Message message) => GetHelpers(message).Contains(OwnId);

    /// <summary>Only what was really said makes him wait.</summary>
    public void SendAskLivesMessage(Action<bool>? callback = null)
    {
        if (SecondsUntilNextRequest > 0)
        {
            callback?.Invoke(false);
            return;
        }

        Ask(MessageType.HelpRequest, callback, () =>
        {
            LastRequestedLivesTime = JXTime.CurrentServerTimeWithOffset;
            JXGameManager.SaveUserBlobImmediate(true);
        });
    }

    /// <summary>For crystals, as long as the squad throws at the big jelly.</summary>
    public void SendAskShardsMessage(Action<bool>? callback = null)
    {
        if (RorevUverEventManager.ActiveContext is { IsRequestShardsAvailable: true } jelly) Ask(MessageType.ShardsRequest, callback, jelly.OnShardsRequested);
        else callback?.Invoke(false);
    }

    private void Ask(MessageType what, Action<bool>? callback, Action said) =>
        SendText("help", new JsonMap { ["type"] = what.ToString(), ["requestPid"] = OwnId, ["args"] = new JsonList() }, isSaid =>
        {
            if (isSaid)
            {
                said();
                JXEngineNotifications.RaiseAudio("MessageSent");
            }

            callback?.Invoke(isSaid);
        });

    /// <summary>He enters himself among the helpers; once he stands there, he has his crowns, and the mate gets his life, or his crystals.</summary>
    public void AnswerHelpRequest(Message message, Action<bool> callback)
    {
        if (!CanHelp(message) || PendingWeeklyRaceLeaderboardRewardStartTime != 0) // crowns wouldn't count
        {
            callback(false);
            return;
        }

        var helpers = new JsonList(OrvaneUtil.GetList<object>(message.Meta!, "args") ?? []);
        helpers.Add(new JsonMap { [$"{helpers.Count}"] = OwnId });
        var meta = new JsonMap(message.Meta!) { ["args"] = helpers };
        Promises.Make(message.MessageId);
        EditMessageMeta(message.MessageId, meta, isAnswered =>
        {
            // Five others may have been faster.
            var isDone = isAnswered && CacheMessages.Find(known => known.MessageId == message.MessageId) is { } entered && HasHelped(entered);
            if (isDone) Promises.Keep(message);
            else if (isAnswered) Promises.Drop(message.MessageId);
            callback(isDone);
        });
    }

    /// <summary>He doesn't need it any more.</summary>
    public void MarkMessageRemoved(Message message)
    {
        if ((IsSelfHelpRequest(message) || IsSelfShardsRequest(message)) && !IsMessageRemoved(message))
            EditMessageMeta(message.MessageId, new JsonMap(message.Meta!) { ["removed"] = true });
    }

    /// <summary>His own that are answered, or that nobody can answer any more, go.</summary>
    public void RemoveDoneHelpRequests()
    {
        foreach (var message in CacheMessages.ToArray())
            if (GetHelpers(message).Count >= MAX_HELPERS || IsHelpRequestExpired(message) || IsShardsRequestExpired(message)) MarkMessageRemoved(message);
    }

    public void RemoveHelpRequestMessages()
    {
        foreach (var message in CacheMessages.ToArray()) MarkMessageRemoved(message);
    }

    private static bool IsTooOld(Message request) =>
        new Rest(OrvaneUtil.ToUnixTime(request.CreationTime) + RequestLivesCooldown, RequestLivesCooldown).IsOver(JXTime.CurrentServerTimeWithOffset);

    private static bool IsRequest(Message message, MessageType type) => TypeOf(message) == type && GetRequester(message) != "";
}
