using System.Globalization;

/// <summary>
/// Steps of a script that lead through the lantern fair, for pictures of it. The player must have won the level after which there is a fair: "won 22".
/// </summary>
public static class FairSteps
{
    private const string Example = "fair open, in, play, won 3, burn 60, lantern gt_le_star_gold"
        + "  # asks for it as its button does, goes there, begins a stall, has won three, lets the candle burn for an hour, hangs that one up at home";

    public static void Teach() => PlayScript.Teach(Example, static words =>
        GoldenTicketManager.Instance.OrNull() is { ActiveTimeframe: not null } fair && words[1] switch
        {
            "open" => Do(fair.OpenMainDialog),
            "in" => Do(fair.TryStartEvent),
            "play" => fair.GetLastUnlockedLevel() is { } level && LevelNodesBarState.TryLevelStart(level),
            "won" => Win(fair, int.Parse(words[2], CultureInfo.InvariantCulture)),
            "burn" => Do(() => LaterClock.Advance(TimeSpan.FromMinutes(int.Parse(words[2], CultureInfo.InvariantCulture)))),
            "lantern" => PutUp(fair, words[2]),
            _ => throw new ArgumentException($"The fair knows no \"{words[1]}\", but open, in, play, won, burn and lantern."),
        });

    private static bool Win(GoldenTicketManager fair, int stalls)
    {
        while (fair.RushHelper.ActiveRush is { } rush && rush.LastLevelBeat < stalls) ((ILevelLives)fair).GiveBack(fair.GetLastUnlockedLevel()?.name ?? "");
        return true;
    }

    private static bool PutUp(GoldenTicketManager fair, string item)
    {
        SocketManager.Instance!.GrantSocketItem(item, SocketManager.KeystoneReason.Default, null, true);
        GoldenTicketRewardHelper.PutUpTheRest();
        fair.StartRoutine(GoldenTicketRewardHelper.LeadToSpot(item));
        return true;
    }

    private static bool Do(Action what)
    {
        what();
        return true;
    }
}
