/// <summary>The box beside a step.</summary>
/// <param name="Level">The step, counted from 1.</param>
public sealed record AdventureMilestoneRewards(int Level, List<AdventureEventReward> Rewards)
{
    public int LevelIndex => Level - 1;
}
