/// <summary>A board that the publisher keeps, as this game knows it.</summary>
public abstract class AbstractLeaderboard
{
    public const int MIN_UPDATE_INTERVAL_SECONDS = 10;

    private BaseLeaderboardMember? _cachedPlayerMember;

    /// <summary>Not before then is it looked at again; 0 for as soon as possible.</summary>
    public long NextUpdate { get; protected set; }

    public long LastUpdate { get; protected set; }

    public abstract ProtoAbstractLeaderboard ProtoData { get; }

    /// <summary>Null while there is nothing to compete for.</summary>
    public abstract List<BaseLeaderboardMember>? Members { get; }

    public virtual long StartTimestamp => ProtoData.startDateTimestamp;
    public long EndTimestamp => StartTimestamp + ProtoData.durationSeconds;
    public bool IsActive => WasActiveAtTime(Now);

    /// <summary>Below zero after the end.</summary>
    public long TimeRemaining => EndTimestamp - Now;

    /// <summary>The entry of whoever plays here; null as long as he has none.</summary>
    public BaseLeaderboardMember? PlayerMember => _cachedPlayerMember ??= OwnId is { } own ? GetMember(own) : null;

    protected static long Now => JXTime.CurrentServerTimeWithOffset;

    protected virtual string? OwnId => JXGameManager.GetPlayerId()?.ToString();

    public abstract void Initialize();
    public abstract void UpdateLeaderboard();

    public virtual void SetupLeaderboard() => ClearCachedPlayerMember();
    public virtual bool WasActiveAtTime(long time) => StartTimestamp <= time && time < EndTimestamp;
    public BaseLeaderboardMember? GetMember(string playerId) => Members?.Find(member => member.PlayerId == playerId);
    public void ClearCachedPlayerMember() => _cachedPlayerMember = null;

    public void SortMembers()
    {
        if (Members is { Count: > 1 } members) members.SortAndUpdateRanks();
    }

    public virtual BlobSaveDictionary GetBlobDataToSave() => new() { { "u", LastUpdate } };
    public virtual void RestoreFromBlobData(JsonMap data) => LastUpdate = OrvaneUtil.GetOrDefault(data, "u", 0L);
}
