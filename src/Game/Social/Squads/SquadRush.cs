using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.Storage;

/// <summary>
/// The squad throws at the big jelly: who has thrown how much, and how the publisher begins and settles it. Of his own throws the player's save knows best.
/// </summary>
public sealed class SquadRush(SquadsManager squads)
{
    private const string Scores = "grTotalScores";
    private const string Bests = "grTopScores";

    private readonly Dictionary<string, List<SquadsMember>> _ranked = [];
    private bool _isAsking;

    /// <summary>When the squad's jelly came, in seconds; 0 for never.</summary>
    public long StartTime => OrvaneUtil.GetOrDefault(Notes, "startTime", 0L);

    public long Duration => OrvaneUtil.GetOrDefault(Notes, "duration", 0L);
    public bool IsFinalized => OrvaneUtil.GetOrDefault(Notes, "finalized", false);

    /// <summary>How large the jelly is goes by the squad's race.</summary>
    public int Bucket => StartTime > 0 && !IsFinalized ? OrvaneUtil.GetOrDefault(Notes, "bucket", 0) : OrvaneUtil.GetOrDefault(squads.Meta, "bucket", 0);

    /// <summary>The one who has thrown most first.</summary>
    public IReadOnlyList<SquadsMember> Members => RankedBy(Scores, Jelly?.Damage ?? 0);

    /// <summary>The best single level first.</summary>
    public IReadOnlyList<SquadsMember> BestMembers => RankedBy(Bests, Jelly?.BestAttack ?? 0);

    private JsonMap Notes => OrvaneUtil.GetDictionary(squads.Meta, "gr") ?? [];

    private static RorevUverEventManager? Event => EventManager.GetEventManagerStatic<RorevUverEventManager>();
    private RorevUverContext? Jelly =>
        Event.OrNull()?.EventContext is { } own && own.SquadId == squads.PlayerGuildId && own.EventStartTimestamp == StartTime ? own : null;

    /// <summary>The squad has another record: who stands where is reckoned anew.</summary>
    public void Forget() => _ranked.Clear();

    /// <summary>Tells the squad what the player has thrown, as far as it doesn't know. True when it still has to hear of some spoons.</summary>
    public bool PatchScores()
    {
        _ranked.Clear();
        if (Jelly is not { } own || squads.GuildBlob == null || IsFinalized) return false;
        var (damage, best) = (Known(Scores), Known(Bests));
        own.Learn(damage, best);
        if (damage < own.Damage) squads.PatchScore(Scores, own.Damage);
        else if (best < own.BestAttack) squads.PatchScore(Bests, own.BestAttack);
        return damage < own.Damage;

        long Known(string key) => OrvaneUtil.GetOrDefault(OrvaneUtil.GetDictionary(squads.Meta, key) ?? [], SquadsManager.OwnId, 0L);
    }

    /// <summary>
    /// Whoever of the squad comes first has it begin. One from before that nobody has settled is settled first; one that is still to come was begun
    /// while the clock was ahead.
    /// </summary>
    public void Begin()
    {
        if (_isAsking
            || squads.GuildBlob == null
            || Packages.GameEndPoint is not { } together
            || Event.OrNull() is not { EventContext: { CurrentEventInstance: { } coming } context })
            return;
        if (StartTime == coming.StartTimestamp)
        {
            context.SetEventStartTimeAndDuration(StartTime, Duration, squads.PlayerGuildId);
            PatchScores();
            GameNotifications.RaiseOnRorevUverStartCallCompleted();
            return;
        }

        var isOpen = StartTime > 0 && StartTime < coming.StartTimestamp && !IsFinalized;
        _isAsking = true;
        if (!isOpen) StatManager.TrackMilestone("gummy_target", $"{context.GummyHP}");
        (isOpen
            ? together.EndRorevUver(squads.PlayerGuildId)
            : together.StartRorevUver(squads.PlayerGuildId, coming.StartTimestamp, coming.Duration, context.GummyHP, Bucket)).ContinueWithCallback(
            answer =>
            {
                _isAsking = false;
                if (Keep(answer) && (StartTime == coming.StartTimestamp || (isOpen && IsFinalized))) Begin();
            });
    }

    /// <param name="start">Of the one that is over.</param>
    /// <param name="settled">Hears how it has ended. Not called when nobody can say yet.</param>
    public void End(long start, Action<RaidResult> settled)
    {
        if (_isAsking || squads.GuildBlob == null || Packages.GameEndPoint is not { } together) return;
        if (StartTime != start || IsFinalized)
        {
            ReadResult(start, settled);
            return;
        }

        _isAsking = true;
        together.EndRorevUver(squads.PlayerGuildId).ContinueWithCallback(answer =>
        {
            _isAsking = false;
            if (Keep(answer) && IsFinalized) ReadResult(start, settled);
        });
    }

    private void ReadResult(long start, Action<RaidResult> settled)
    {
        if (Packages.Storage?.Service is not { } storage) return;
        _isAsking = true;
        storage.GetBlob(new(new Pid(squads.PlayerGuildId), $"gr_{start}"), BlobType.Regular).ContinueWithCallback(answer =>
        {
            _isAsking = false;
            if (answer?.Blob is { } result && Json.Deserialize(result.Blob) is JsonMap notes) settled(Read(notes));
            else if (answer is { IsSuccessful: true } or { ErrorValue: StorageError.DoesNotExist }) settled(RaidResult.None);
        });
    }

    /// <summary>Members who have left meanwhile are in it no more; their spoons are.</summary>
    private RaidResult Read(JsonMap notes)
    {
        var scores = OrvaneUtil.GetDictionary(notes, Scores) ?? [];
        return new(
            SquadsManager.GetRankedAndSortedMembersList(scores, squads.GuildBlobMembers),
            scores.Keys.Sum(player => Math.Clamp(OrvaneUtil.GetOrDefault(scores, player, 0L), 0, int.MaxValue)),
            OrvaneUtil.GetOrDefault(notes, "target", 0L),
            Math.Clamp(OrvaneUtil.GetOrDefault(notes, "category", 0), 0, 3),
            OrvaneUtil.GetOrDefault(notes, "trophiesGranted", 0),
            OrvaneUtil.GetOrDefault(notes, "bucket", 0));
    }

    /// <summary>False when it says nothing about this squad.</summary>
    private bool Keep(Result<GameEndPointServiceResponse, GuildError>? answer)
    {
        if (answer is not { IsSuccessful: true, SuccessValue.GuildBlob: { } squad } || squad.GuildId.Value != squads.PlayerGuildId) return false;
        var level = squads.CurrentLevel;
        squads.GuildBlob = squad;
        if (squads.CurrentLevel > level) squads.SendSystemMessage("SS_ChatType9", "Levelno", $"{squads.CurrentLevel}");
        return true;
    }

    private List<SquadsMember> RankedBy(string key, long own)
    {
        if (_ranked.TryGetValue(key, out var known)) return known;
        var members = SquadsManager.GetRankedAndSortedMembersList(OrvaneUtil.GetDictionary(squads.Meta, key), squads.GuildBlobMembers);
        if (members.Find(static member => member.IsOwn) is { } self && self.Score < own)
        {
            self.Score = own;
            members.SortAndUpdateRanks();
        }

        return _ranked[key] = members;
    }
}
