/// <summary>How long named parts of the start took, and when its milestones were reached. All in milliseconds.</summary>
public static class JXTimers
{
    private static DateTime start = OrvaneUtil.CurrentUTCTime;
    private static Dictionary<string, int> _milestones = [];

    public static void SetMilestone(string name) => _milestones[name] = (int)(OrvaneUtil.CurrentUTCTime - start).TotalMilliseconds;
}
