/// <summary>Steps of a script around Mirabelle's recipes and the album, for pictures of them.</summary>
public static class RecipeSteps
{
    private const string Example = "recipes finish, open, cook 3, taste, cool, box"
        + "  # wins all levels, leads there, wins three for the pot, takes what is done, cools it, fills the box but for one";

    public static void Teach()
    {
        PlayScript.Teach(Example, static words =>
            EndOfContentFeatureManager.Instance.OrNull() is { } recipes && words[1] switch
            {
                "finish" =>
                    Do(static () =>
                        GameProgressManager.Instance.OrNull()?.DebugUnlockLevelsUpTo((EndContentManager.Instance.OrNull()?.MaxLevelPossible ?? 0) + 1)),
                "open" => recipes.State is not (RecipeState.Inactive or RecipeState.Teaser) && Do(recipes.OpenMainDialog),
                "cook" => Do(() => recipes.IncrementLevelProgress(int.Parse(words[2], System.Globalization.CultureInfo.InvariantCulture))),
                "taste" => Do(() => recipes.ExitRewardState()),
                "cool" => Do(recipes.RecipeProgressManager.FastForwardCooldown),
                "box" => Do(() =>
                {
                    foreach (var sweet in EOCBoxManager.ItemsOf(recipes.BoxManager.GetActiveBox()!).Where(sweet => sweet != recipes.BoxManager.ActiveItem))
                    {
                        recipes.BoxManager.Claim(sweet);
                        recipes.BoxManager.RemoveFromClaimQueue(sweet);
                    }
                }),
                _ => throw new ArgumentException($"The recipes know no \"{words[1]}\", but finish, open, cook, taste, cool and box."),
            });
        PlayScript.Teach("album paintings, wear board-slate  # opens it there, or gives that to the board", static words => words[1] == "wear" ? Do(() =>
        {
            GameRewardManager.Instance!.AddNewInLevelTheme(words[2]);
            GameRewardManager.Instance.SetCurrInLevelTheme(words[2]);
        }) : CollectionsManager.Open(words[1]) != null);
    }

    private static bool Do(Action what)
    {
        what();
        return true;
    }
}
