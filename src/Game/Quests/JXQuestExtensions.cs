/// <summary>The time in which a quest can be done. Its limits are expressions, in Unix seconds.</summary>
public static class JXQuestExtensions
{
    /// <summary>0 when it has no end.</summary>
    public static long expires(this ProtoQuest quest) => Math.Max(0, quest.finishBy.EvaluateOrDefault(0L));

    public static bool expired(this ProtoQuest quest) => quest.expires() is >= 1 and var end && end < JXTime.CurrentUnix();

    /// <summary>Of one that has an end.</summary>
    public static string TimeLeft(this ProtoQuest quest) =>
        LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, quest.expires() - JXTime.CurrentUnix()));

    public static bool timeValid(this ProtoQuest quest)
    {
        var now = JXTime.CurrentUnix();
        if (now < quest.startAfter.EvaluateOrDefault(now)) return false;
        if (quest.runtimeStartTime < 1 && quest.startBy.EvaluateOrDefault(now) < now) return false;
        return !quest.expired();
    }
}
