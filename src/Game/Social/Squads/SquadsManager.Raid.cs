using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.Storage;

/// <content>The squad throws at the big jelly: who has thrown how much, and how the publisher begins and settles it. Of his own throws the player's
/// save knows best.</content>
public sealed partial class SquadsManager
{
    private const string RaidScores = "grTotalScores";
    private const string RaidBests = "grTopScores";

    private readonly Dictionary<string, List<SquadsMember>> _rushMembers = [];
    private bool _isAskingForRush;

    /// <summary>When the squad's jelly came, in seconds; 0 for never.</summary>
    public long RushStartTime => OrvaneUtil.GetOrDefault(GrBlob, "startTime", 0L);

    public long RushDuration => OrvaneUtil.GetOrDefault(GrBlob, "duration", 0L);
    public bool IsRushFinalized => OrvaneUtil.GetOrDefault(GrBlob, "finalized", false);

    /// <summary>How large the jelly is goes by the squad's race.</summary>
    public int RushBucket => RushStartTime > 0 && !IsRushFinalized ? OrvaneUtil.GetOrDefault(GrBlob, "bucket", 0) : OrvaneUtil.GetOrDefault(Meta, "bucket", 0);

    /// <summary>The one who has thrown most first.</summary>
    public IReadOnlyList<SquadsMember> RushMembers => RankedBy(RaidScores, Jelly?.Damage ?? 0);

    /// <summary>The best single level first.</summary>
    public IReadOnlyList<SquadsMember> TopRushMembers => RankedBy(RaidBests, Jelly?.BestAttack ?? 0);

    /// <summary>The player himself among them.</summary>
    public SquadsMember? RushMember => RushMembers.FirstOrDefault(static member => member.IsOwn);

    public long TotalRushScore => RushMembers.Sum(static member => member.Score);

    private JsonMap GrBlob => OrvaneUtil.GetDictionary(Meta, "gr") ?? [];

    private static RorevUverEventManager? Rush => EventManager.GetEventManagerStatic<RorevUverEventManager>();
    private RorevUverContext? Jelly =>
        Rush.OrNull()?.EventContext is { } own && own.SquadId == _currGuildId && own.EventStartTimestamp == RushStartTime ? own : null;

    /// <summary>How the squad stands now, without its members.</summary>
    public void FetchGuildData()
    {
        if (InGuild) Guilds?.GuildGet(new(_currGuildId)).ContinueWithCallback(OnMetaUpdated);
    }

    /// <summary>Tells the squad what the player has thrown, as far as it doesn't know. True when it still has to hear of some spoons.</summary>
    public bool PatchRushScores()
    {
        _rushMembers.Clear();
        if (Jelly is not { } own || _guildBlob == null || IsRushFinalized) return false;
        var (damage, best) = (Known(RaidScores), Known(RaidBests));
        own.Learn(damage, best);
        if (damage < own.Damage) PatchScore(RaidScores, own.Damage);
        else if (best < own.BestAttack) PatchScore(RaidBests, own.BestAttack);
        return damage < own.Damage;

        long Known(string key) => OrvaneUtil.GetOrDefault(OrvaneUtil.GetDictionary(Meta, key) ?? [], OwnId, 0L);
    }

    /// <summary>
    /// Whoever of the squad comes first has it begin. One from before that nobody has settled is settled first; one that is still to come was begun
    /// while the clock was ahead.
    /// </summary>
    public void StartRorevUverEvent()
    {
        if (_isAskingForRush
            || _guildBlob == null
            || Packages.GameEndPoint is not { } together
            || Rush.OrNull() is not { EventContext: { CurrentEventInstance: { } coming } context })
            return;
        if (RushStartTime == coming.StartTimestamp)
        {
            context.SetEventStartTimeAndDuration(RushStartTime, RushDuration, _currGuildId);
            PatchRushScores();
            GameNotifications.RaiseOnRorevUverStartCallCompleted();
            return;
        }

        var isOpen = RushStartTime > 0 && RushStartTime < coming.StartTimestamp && !IsRushFinalized;
        _isAskingForRush = true;
        if (!isOpen) StatManager.TrackMilestone("gummy_target", $"{context.GummyHP}");
        (isOpen
            ? together.EndRorevUver(_currGuildId)
            : together.StartRorevUver(_currGuildId, coming.StartTimestamp, coming.Duration, context.GummyHP, RushBucket)).ContinueWithCallback(
            answer =>
            {
                _isAskingForRush = false;
                if (Keep(answer) && (RushStartTime == coming.StartTimestamp || (isOpen && IsRushFinalized))) StartRorevUverEvent();
            });
    }

    /// <param name="start">Of the one that is over.</param>
    /// <param name="settled">Hears how it has ended. Not called when nobody can say yet.</param>
    public void EndRorevUverEvent(long start, Action<RaidResult> settled)
    {
        if (_isAskingForRush || _guildBlob == null || Packages.GameEndPoint is not { } together) return;
        if (RushStartTime != start || IsRushFinalized)
        {
            StartRorevUverRewardFlow(start, settled);
            return;
        }

        _isAskingForRush = true;
        together.EndRorevUver(_currGuildId).ContinueWithCallback(answer =>
        {
            _isAskingForRush = false;
            if (Keep(answer) && IsRushFinalized) StartRorevUverRewardFlow(start, settled);
        });
    }

    private void StartRorevUverRewardFlow(long start, Action<RaidResult> settled)
    {
        if (Packages.Storage?.Service is not { } storage) return;
        _isAskingForRush = true;
        storage.GetBlob(new(new Pid(_currGuildId), $"gr_{start}"), BlobType.Regular).ContinueWithCallback(answer =>
        {
            _isAskingForRush = false;
            if (answer?.Blob is { } result && Json.Deserialize(result.Blob) is JsonMap notes) settled(Read(notes));
            else if (answer is { IsSuccessful: true } or { ErrorValue: StorageError.DoesNotExist }) settled(RaidResult.None);
        });
    }

    /// <summary>Members who have left meanwhile are in it no more; their spoons are.</summary>
    private RaidResult Read(JsonMap notes)
    {
        var scores = OrvaneUtil.GetDictionary(notes, RaidScores) ?? [];
        return new(
            GetRankedAndSortedMembersList(scores, GuildBlobMembers),
            scores.Keys.Sum(player => Math.Clamp(OrvaneUtil.GetOrDefault(scores, player, 0L), 0, int.MaxValue)),
            OrvaneUtil.GetOrDefault(notes, "target", 0L),
            Math.Clamp(OrvaneUtil.GetOrDefault(notes, "category", 0), 0, 3),
            OrvaneUtil.GetOrDefault(notes, "trophiesGranted", 0),
            OrvaneUtil.GetOrDefault(notes, "bucket", 0));
    }

    /// <summary>False when it says nothing about this squad.</summary>
    private bool Keep(Result<GameEndPointServiceResponse, GuildError>? answer)
    {
        if (answer is not { IsSuccessful: true, SuccessValue.GuildBlob: { } squad } || squad.GuildId.Value != _currGuildId) return false;
        var level = CurrentLevel;
        GuildBlob = squad;
        if (CurrentLevel > level) SendSystemMessage("SS_ChatType9", "Levelno", $"{CurrentLevel}");
        return true;
    }

    private List<SquadsMember> RankedBy(string key, long own)
    {
        if (_rushMembers.TryGetValue(key, out var known)) return known;
        var members = GetRankedAndSortedMembersList(OrvaneUtil.GetDictionary(Meta, key), GuildBlobMembers);
        if (members.Find(static member => member.IsOwn) is { } self && self.Score < own)
        {
            self.Score = own;
            members.SortAndUpdateRanks();
        }

        return _rushMembers[key] = members;
    }
}
