/// <summary>How a squad's raid has ended.</summary>
/// <param name="Members">Who has thrown, the best first.</param>
/// <param name="Total">Spoons of all.</param>
/// <param name="Target">Spoons in the whole jelly.</param>
/// <param name="Tier">From 0 to 3.</param>
/// <param name="Trophies">The squad's.</param>
/// <param name="Bucket">By which the prizes go.</param>
public sealed record RaidResult(IReadOnlyList<SquadsMember> Members, long Total, long Target, int Tier, int Trophies, int Bucket)
{
    /// <summary>For whoever was in no squad when it was settled.</summary>
    public static readonly RaidResult None = new([], 0, 0, 0, 0, 0);

    /// <summary>How much of the jelly is eaten.</summary>
    public int Percent => Target > 0 ? (int)Math.Clamp(Total * 100 / Target, 0, 100) : 0;

    /// <summary>Null for who has thrown nothing.</summary>
    public SquadsMember? Own => Members.FirstOrDefault(static member => member.IsOwn && member.Score > 0);
}
