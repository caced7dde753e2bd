using System.Globalization;

/// <summary>
/// Steps of a script that lead to the jam kettle, for pictures of it. The player must have won the level from which there is one, and it must be on: "won 20",
/// "events CommunityEvent001".
/// </summary>
public static class KettleSteps
{
    private const string Example = "kettle join, bring 40, open"
        + "  # takes the player there without a sheet, puts in so much, shows it";

    public static void Teach() => PlayScript.Teach(Example, static words =>
        CommunityEventManager.Instance.OrNull() is { } kettle && words[1] switch
        {
            "join" => Join(kettle),
            "bring" => Do(() => kettle.EventContext.AddPoints(Read(words))),
            "open" => Open(kettle),
            _ => throw new ArgumentException($"A kettle knows no \"{words[1]}\", but join, bring and open."),
        });

    private static bool Join(CommunityEventManager kettle)
    {
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        kettle.GetState()?.StartEventIfEligible();
        return kettle.IsCooking && kettle.LeaderboardHelper.Members.Count > 1;
    }

    /// <summary>Whether it is on is looked at now and then only.</summary>
    private static bool Open(CommunityEventManager kettle)
    {
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        kettle.OpenFromHome();
        return true;
    }

    private static bool Do(Action what)
    {
        what();
        return true;
    }

    private static int Read(string[] words) => int.Parse(words[2], CultureInfo.InvariantCulture);
}
