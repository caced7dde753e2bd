using System.Globalization;
using MarzelMatch.Leagues.State;

/// <summary>Steps of a script that let the player's kite fly, for pictures of it. He must have won the level from which there are kites: "won 12".</summary>
public static class KiteSteps
{
    private const string Example = "kites wind 396, look, monday"
        + "  # brings so much, opens what there is to see, has the week end";

    public static void Teach() => PlayScript.Teach(Example, static words =>
        LeaguesEventFeatureManager.Instance.OrNull() is { } kites && words[1] switch
        {
            "wind" => Gather(kites, int.Parse(words[2], CultureInfo.InvariantCulture)),
            "look" => kites.ShowEventMainDialog(),
            "monday" => WaitForMonday(kites),
            _ => throw new ArgumentException($"Kites know no \"{words[1]}\", but wind, look and monday."),
        });

    private static bool Gather(LeaguesEventFeatureManager kites, int wind)
    {
        if (kites.GetState() is Leagues_NotStartedState or Leagues_ActiveForAllState) JXEngineNotifications.RaisePeriodicUpdate30Sec();
        kites.GetState()?.StartEventIfEligible();
        if (!kites.IsFlying) return false;
        kites.EventContext.GrantLeaguePoints(wind);
        kites.Fire(LeaguesEventFeatureManager.Trigger.StartEvent);
        return true;
    }

    private static bool WaitForMonday(LeaguesEventFeatureManager kites)
    {
        LaterClock.Advance(TimeSpan.FromSeconds(kites.EventContext.SecondsLeftWithoutCooldown + 5));
        return true;
    }
}
