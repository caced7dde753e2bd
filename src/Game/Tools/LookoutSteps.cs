using System.Globalization;

/// <summary>
/// Steps of a script that lead up to the lookout, for pictures of it. The player must have won the level from which there is a hill: "won 24".
/// </summary>
public static class LookoutSteps
{
    public static void Teach() => PlayScript.Teach("hill open, choose brook, win 2  # shows it, takes a way, wins the next two levels there", static words =>
        AdventureEventFeatureManager.Instance.OrNull() is { InInactiveState: false } hill && words[1] switch
        {
            "open" => Do(() => hill.OpenMainDialog(false)),
            "choose" => Do(() => hill.SelectAdventure(words[2])),
            "win" => Do(() =>
            {
                for (var i = 0; i < int.Parse(words[2], CultureInfo.InvariantCulture); i++)
                {
                    hill.TakeRewards(AdventureEventFeatureManager.GetWaitingRewards(), "");
                    hill.AdvanceLevel();
                }
            }),
            _ => throw new ArgumentException($"The hill knows no \"{words[1]}\", but open, choose and win."),
        });

    private static bool Do(Action what)
    {
        what();
        return true;
    }
}
