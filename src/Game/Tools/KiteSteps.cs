using System.Globalization;
using MarzelMatch.Leagues.State;

/// <summary>
/// Steps of a script that let the player's kite fly, for pictures of it: "kites wind 396" brings so much, "kites look" opens what there is to see,
/// and "kites monday" is when the week is over. He must have won the level from which there are kites: "won 12".
/// </summary>
public static class KiteSteps
{
    public static void Teach() => PlayScript.Teach("kites wind 396, look, monday", static words =>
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
