using static Stage.Ui;

/// <summary>What each side has of what it takes to win, on the sheets that stand over a level.</summary>
internal static class DuelWords
{
    public static Element Layout(Rack rack) => rack.RackDef.GetFeature<RackFeatureTiles>() is not { } duel ? Space(0)
        : Frame("well", 26, 12, Column(8, Side("rival-marzel", duel.TilesFor), Side("rival-" + duel.Opponent, duel.TilesAgainst))).Named("TileGoal");

    /// <summary>Null where the player had nobody against him.</summary>
    public static string? Won => GameSession.Rack.OrNull() is { IsInVersusLevel: true } rack && rack.RackDef.GetFeature<RackFeatureTiles>() is { } duel
        ? QLoc.T2("Dialogs", "VS_YouWon", "name", duel.OpponentName)
        : null;

    /// <summary>Who plays against whom, in a row for goals. False where there is nobody.</summary>
    public static bool TakePlaceOfGoals(SceneObject row, RackDef? rackDef)
    {
        row.Child("Duel").OrNull()?.Destroy();
        if (rackDef is not { IsVersusLevel: true } || rackDef.GetFeature<RackFeatureTiles>() is not { } duel) return false;
        foreach (var goal in row.Children.ToArray()) goal.IsActive = false;
        Faces(duel).Build(row);
        return true;
    }

    private static Element Faces(RackFeatureTiles duel) =>
        Row(18, Icon("rival-marzel", 104), Text(":", TextStyle.Figure.Sized(44)), Icon("rival-" + duel.Opponent, 104)).Named("Duel");

    private static Element Side(string face, RackWinLose.Condition ground) => Row(14, Icon(face, 58), Text(
        QLoc.T2("Dialogs", "PauseDialog_Tiles",
            "score", LocaleFormatter.formatNumber(Math.Min(ground.Cleared, ground._value)), "tiles", LocaleFormatter.formatNumber(ground._value)),
        TextStyle.Figure.Sized(24)));
}
