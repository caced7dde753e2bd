/// <content>The big jelly, as others ask for it. <see cref="SquadRush"/> looks after it.</content>
public sealed partial class SquadsManager
{
    private SquadRush Rush => field ??= new(this);

    /// <inheritdoc cref="SquadRush.StartTime"/>
    public long RushStartTime => Rush.StartTime;

    public long RushDuration => Rush.Duration;
    public bool IsRushFinalized => Rush.IsFinalized;

    /// <inheritdoc cref="SquadRush.Bucket"/>
    public int RushBucket => Rush.Bucket;

    /// <inheritdoc cref="SquadRush.Members"/>
    public IReadOnlyList<SquadsMember> RushMembers => Rush.Members;

    /// <inheritdoc cref="SquadRush.BestMembers"/>
    public IReadOnlyList<SquadsMember> TopRushMembers => Rush.BestMembers;

    /// <summary>The player himself among them.</summary>
    public SquadsMember? RushMember => RushMembers.FirstOrDefault(static member => member.IsOwn);

    public long TotalRushScore => RushMembers.Sum(static member => member.Score);

    /// <summary>How the squad stands now, without its members.</summary>
    public void FetchGuildData()
    {
        if (InGuild) Guilds?.GuildGet(new(_currGuildId)).ContinueWithCallback(OnMetaUpdated);
    }

    /// <inheritdoc cref="SquadRush.PatchScores"/>
    public bool PatchRushScores() => Rush.PatchScores();

    /// <inheritdoc cref="SquadRush.Begin"/>
    public void StartRorevUverEvent() => Rush.Begin();

    /// <inheritdoc cref="SquadRush.End"/>
    public void EndRorevUverEvent(long start, Action<RaidResult> settled) => Rush.End(start, settled);
}
