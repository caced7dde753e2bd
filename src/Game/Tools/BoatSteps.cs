using System.Globalization;

/// <summary>
/// Steps of a script around the two boats, for pictures of them. "boats finish" wins all levels there are, "boats open" leads to the boats, and "boats row 300"
/// rows so many strokes. "boats in blue", before he climbs in, chooses his boat, and with "boats level 8 3" he has lost the eighth of the ten levels
/// three times. The publisher must let them race: his experiments.txt says "team_contest: on | enabled = 1".
/// </summary>
public static class BoatSteps
{
    public static void Teach() => PlayScript.Teach("boats finish, in blue, open, row 300, level 8 3", static words =>
        ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is { } boats && words[1] switch
        {
            "finish" =>
                Do(static () => GameProgressManager.Instance.OrNull()?.DebugUnlockLevelsUpTo((EndContentManager.Instance.OrNull()?.MaxLevelPossible ?? 0) + 1)),
            "open" => boats.State != ContestState.Inactive && boats.SecondsLeft > 0 && Do(boats.OpenMainDialog),
            "in" => Do(() => boats.Context.TeamColor = Enum.Parse<TeamEnum>(words[2], true)),
            "level" => Do(() => boats.DebugSetLevel(int.Parse(words[2], CultureInfo.InvariantCulture) - 1, int.Parse(words[3], CultureInfo.InvariantCulture))),
            "row" => Do(() => boats.GrantPointsForW2E(int.Parse(words[2], CultureInfo.InvariantCulture))),
            _ => throw new ArgumentException($"The boats know no \"{words[1]}\", but finish, in, open, row and level."),
        });

    private static bool Do(Action what)
    {
        what();
        return true;
    }
}
