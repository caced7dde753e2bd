using System.Globalization;

/// <summary>
/// Steps of a script around the two boats, for pictures of them. The publisher must let them race: his experiments.txt says "team_contest: on | enabled = 1".
/// </summary>
public static class BoatSteps
{
    private const string Example = "boats finish, in blue, open, row 300, level 8 3"
        + "  # wins all levels, chooses a boat, leads there, rows; he has lost the eighth level three times";

    public static void Teach() => PlayScript.Teach(Example, static words =>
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
