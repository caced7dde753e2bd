using System.Collections;
using System.Globalization;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Storage;

/// <summary>
/// What those who play with the player in a squad or an event leave for him, friends or not: lives, and requests for some. Each has such a log at the
/// publisher, in which others write and which he alone reads. What goes through the circle <see cref="FacebookGiftingManager"/> carries.
/// </summary>
public sealed class FriendAppendBlobManager : Manager<FriendAppendBlobManager>, IUserBlobCallbacks2
{
    private const string blobName = "friend_append_log";
    private const string SEND_LIVES_KEY = "sendLives";
    private const string APPEND_INBOX_ITEM_KEY = "appendInboxItemKey";
    private const string APPEND_INBOX_ITEM_TYPE = "appendInboxItemType";
    private const float SecondsBetweenLooks = 30;
    private const float LeastBetweenLooks = 5;
    private const string Taken = "taken";
    private const string Asked = "asked";
    private const string Helpers = "helpers";
    private const string Mates = "mates";

    /// <summary>Some weeks at the kettle.</summary>
    private const int MostMates = 40;

    /// <summary>Who has helped, and with which request: when the player had asked.</summary>
    private readonly Dictionary<string, long> _helpers = [];

    /// <summary>Whom he has asked himself, by name: a life from them is his also when the kettle at which they cooked has been cleaned.</summary>
    private readonly OrderedDictionary<string, string> _mates = [];

    /// <summary>Entries that lie in the letter box already, though the publisher may still have them.</summary>
    private HashSet<string> _taken = [];
    private long _lastAsked;
    private bool _isAwaited;

    /// <summary>When the player last asked for lives, wherever that was. What was noted while the clock was ahead doesn't count.</summary>
    private long LastAsked => new[]
    {
        _lastAsked,
        SquadsManager.Instance.OrNull()?.LastRequestedLivesTime ?? 0
    }.Where(static time => time <= JXTime.CurrentServerTimeWithOffset).DefaultIfEmpty().Max();

    /// <summary>It is known who plays with him. Before that all would be strangers.</summary>
    private static bool KnowsPeople => SquadsManager.Instance.OrNull() is not { InGuild: true, SquadsMembers: null }
        && (!SocialManager.FacebookChannelAuthenticated || SocialManager.FriendSummariesLoaded);

    /// <summary>The player opens his letter box, and doesn't wait until the next look is due.</summary>
    public void LookForNewLetters() => _isAwaited = true;

    /// <summary>Leaves something for another player. False when it couldn't be done.</summary>
    public async Task<bool> AddInboxItemForFriend(string playerId, InboxItemType type)
    {
        if (!CanReach(playerId)) return false;
        if (type == InboxItemType.GameFriendAskingLife)
        {
            _lastAsked = JXTime.CurrentServerTimeWithOffset;
            _mates.Remove(playerId);
            _mates.Add(playerId, CommunityEventManager.Instance.OrNull()?.FindMate(playerId)?.GetDisplayName() ?? "");
            if (_mates.Count > MostMates) _mates.RemoveAt(0);
            JXGameManager.RequestSaveUserBlob();
        }

        var isLeft = await Append(playerId, $"{APPEND_INBOX_ITEM_KEY}:{JXGameManager.PlayerID};{APPEND_INBOX_ITEM_TYPE}:{(int)type};");
        if (isLeft && InboxItem.IsHelp(type)) InboxManager.Instance.OrNull()?.CountHelpTo(playerId);
        return isLeft;
    }

    /// <summary>Puts a life straight into a friend's game, without a letter. That goes once.</summary>
    public static async Task<bool> LivesSent(string playerId) => CanReach(playerId) && await Append(playerId, $"{SEND_LIVES_KEY}:{JXGameManager.PlayerID};");

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var taken = new BlobSaveList();
        foreach (var entry in _taken) taken.Add(entry);
        var helpers = new BlobSaveDictionary();
        foreach (var (player, time) in _helpers) helpers.Add(player, time);
        var mates = new BlobSaveDictionary();
        foreach (var (player, name) in _mates) mates.Add(player, name);
        return new() { { Taken, taken }, { Asked, _lastAsked }, { Helpers, helpers }, { Mates, mates } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _taken = [.. OrvaneUtil.GetList<string>(data, Taken) ?? []];
        _lastAsked = OrvaneUtil.GetOrDefault(data, Asked, 0L);
        _helpers.Clear();
        if (OrvaneUtil.GetDictionary(data, Helpers) is { } helpers)
            foreach (var player in helpers.Keys) _helpers[player] = OrvaneUtil.GetOrDefault(helpers, player, 0L);
        _mates.Clear();
        foreach (var (player, name) in OrvaneUtil.GetDictionary(data, Mates) ?? []) _mates[player] = name as string ?? "";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXEntityChunkManager.LoadAddedEntitiesComplete += Begin;
    }

    protected override void OnDestroyed() => JXEntityChunkManager.LoadAddedEntitiesComplete -= Begin;

    private static bool CanReach(string playerId) => SocialManager.FastConnectivityCheck && Packages.Storage?.Service != null
        && long.TryParse(playerId, NumberStyles.None, CultureInfo.InvariantCulture, out var receiver) && receiver > 0;

    private static async Task<bool> Append(string playerId, string entry) =>
        Packages.Storage?.Service is { } storage && (await storage.AppendToBlob(new BlobId(new Pid(playerId), blobName), entry)).IsSuccessful;

    private static string KeyOf(AppendedEntry entry) => $"{entry.Writer} {entry.Time} {entry.Text}";

    private static bool IsKnown(Pid player) =>
        SquadsManager.Instance.OrNull()?.IsMemberOfCurrentSquad(player) == true || SocialManager.GetFriendByPID(player.ToString()) != null
            || CommunityEventManager.Instance.OrNull()?.FindMate(player.ToString()!) != null;

    private void Begin()
    {
        JXEntityChunkManager.LoadAddedEntitiesComplete -= Begin;
        StartRoutine(CheckFriendAppendBlob());
    }

    private IEnumerator CheckFriendAppendBlob()
    {
        while (true)
        {
            if (SocialManager.FastConnectivityCheck && KnowsPeople && Packages.Storage?.Service is { } storage && InboxManager.Instance.OrNull() is { } inbox)
            {
                inbox.SendAnswers(); // also for who isn't in the circle
                for (var look = Look(storage, inbox); look.MoveNext();) yield return look.Current;
            }

            _isAwaited = false;
            yield return Wait.Seconds(LeastBetweenLooks);
            for (var left = SecondsBetweenLooks - LeastBetweenLooks; left > 0 && !_isAwaited; left -= StageClock.Step) yield return null;
        }
    }

    /// <summary>What was in it goes when it stands in a written save; what comes meanwhile stays for the next look.</summary>
    private IEnumerator Look(StorageServiceBase storage, InboxManager inbox)
    {
        var own = JXGameManager.GetPlayerIdOrDefault();
        var answer = storage.GetBlobs([own], blobName, true, false);
        yield return Wait.For(answer);
        if (answer is not { IsCompletedSuccessfully: true, Result.IsSuccessful: true }
            || answer.Result.Blobs.Values.FirstOrDefault()?.Blob is not { Entries: { Count: > 0 } entries } log)
            yield break;
        TakeIn(entries, inbox);
        JXGameManager.SaveUserBlobImmediate(true);
        // Otherwise it couldn't be written.
        if (!JXGameManager.UserBlobSaveRequested) yield return Wait.For(storage.DeleteBlob(new BlobId(own, blobName), BlobType.Append, log.Cas));
    }

    /// <summary>
    /// From whom an entry is, the publisher says; what stands in its text about that may be anything. What a mate has given arrives also when they are in one
    /// squad no more.
    /// </summary>
    private void TakeIn(IReadOnlyList<AppendedEntry> entries, InboxManager inbox)
    {
        _taken.IntersectWith(entries.Select(KeyOf));
        foreach (var entry in entries)
        {
            if (!_taken.Add(KeyOf(entry))) continue;
            var isKnown = IsKnown(entry.Writer);
            foreach (var pair in entry.Text.Split(';'))
                if (pair.Split(':') is [APPEND_INBOX_ITEM_TYPE, var number]
                    && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var type)
                    && (isKnown || Helps(entry, (InboxItemType)type)))
                    TakeIn(entry, (InboxItemType)type, inbox);
                else if (isKnown && pair.Split(':') is [SEND_LIVES_KEY, _]) SocialManager.Instance.OrNull()?.AddSentLives(entry.Writer.Value);
        }
    }

    /// <summary>The publisher knows the wish in the squad's talk that it answers, or the player has asked him by himself.</summary>
    private bool Helps(AppendedEntry entry, InboxItemType type) =>
        entry.Helper != null ? InboxItem.IsHelp(type) : type == InboxItemType.SendLifeToGameFriend && _mates.ContainsKey($"{entry.Writer}");

    /// <summary>Each can help once when the player has asked.</summary>
    private void TakeIn(AppendedEntry entry, InboxItemType type, InboxManager inbox)
    {
        var writer = entry.Writer.ToString()!;
        if (type == InboxItemType.SendLifeToGameFriend)
        {
            if (_helpers.GetValueOrDefault(writer) == LastAsked) return;
            _helpers[writer] = LastAsked;
        }
        else if (type == InboxItemType.SendShardsToGameFriend)
        {
            var mate = SquadsManager.Instance.OrNull()?.SquadsMembers?.Find(mate => mate.PlayerId == writer);
            if ((mate == null && entry.Helper == null)
                || EventManager.GetEventManagerStatic<RorevUverEventManager>().OrNull()?.EventContext is not { SecondsLeft: > 0 } jelly
                || !jelly.ReceiveShardsFromFriend(writer))
                return;
            inbox.CountHelpFrom(writer);
            var name = mate?.GetDisplayName() ?? new Friend { PlayerID = writer, FactoryName = Friend.Clean(entry.Helper) ?? "" }.ContextSensitiveName;
            NotificationManager.TellWhileAway("crystals", QLoc.T("Dialogs", "GR_Title"), QLoc.T2("Dialogs", "RichProfile_HelpedYou", "name", name));
            return;
        }
        else if (type != InboxItemType.GameFriendAskingLife) return;

        inbox.AddInboxItem(writer, type, InboxItem.NewGift, name: entry.Helper ?? _mates.GetValueOrDefault(writer));
    }
}
