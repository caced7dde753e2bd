/// <summary>What each occupation looks like. With several ways to do it, chance decides.</summary>
public static class Occupations
{
    /// <summary>
    /// Sleep has no arm of its own but falls to the last one, so a new occupation would look like
    /// sleeping until it gets an arm. WalkNet.BuildSpot hands all the returned tables to the spot:
    /// two for Look, a single one for Imagine.
    /// </summary>
    public static IEnumerable<AnimatorTable> Of(Occupation occupation) => occupation switch
    {
        Occupation.Imagine => [Manners.Waiting(("idle", 5), ("point", 3.6f), ("idle", 8), ("talk", 2.4f))],
        Occupation.Look => [Manners.Doing(("idle", 4), ("point", 3.6f), ("idle", 3)), Manners.Doing(("idle", 6), ("talk", 2.4f))],
        Occupation.Work =>
            [Manners.Doing(("work", 9.6f), ("idle", 2), ("work", 6.4f)), Manners.Doing(("work", 6.4f), ("point", 1.8f), ("work", 4.8f), ("cheer", 1.8f))],
        Occupation.Sit => [Manners.Doing(("sit", 18)), Manners.Doing(("sit", 28.8f))],
        Occupation.Talk => [Manners.Doing(("talk", 4.8f), ("idle", 3), ("wave", 1.4f), ("idle", 2)), Manners.Doing(("idle", 5), ("talk", 4.8f))],
        _ => [Manners.Doing(("sleep", 24), ("stretch", 2.6f), ("idle", 2)), Manners.Doing(("sleep", 48), ("stretch", 2.6f))],
    };
}
