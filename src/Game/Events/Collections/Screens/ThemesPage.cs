using static Stage.Ui;

/// <summary>What the board wears, and what else it could.</summary>
internal static class ThemesPage
{
    private const float Left = 374;
    private const float Right = 892;

    /// <param name="known">How many of his own he has seen here.</param>
    public static Element Fill(Element page, int known, Action refresh)
    {
        if (GameRewardManager.Instance.OrNull() is not { } rewards) return page;
        var worn = rewards.ThemeOfBoard?.id ?? GameRewardManager.DefaultTheme;
        var others = (JXProtoDatabase.GetDataByType<ProtoBattlePassCustomRewardsInfo>(true) ?? []).Keys.Prepend(GameRewardManager.DefaultTheme)
            .Where(theme => theme != worn)
            .ToArray();
        string[] news = [.. rewards.GetInLevelThemeWrappers().Skip(known).Select(static theme => theme.Id)];
        page = page.Over(0, 0, Text(Say("Collections_Themes_Subtitle"), TextStyle.Headline.Sized(27)), Left, 168)
            .Over(0, 0, CollectionsMainViewModel.MarkNew(Icon(PictureOf(worn), 230), news.Contains(worn)), Left, 330)
            .Over(0, 0,
                Column(6, Text(NameOf(worn), TextStyle.Figure.Sized(22)), Text(Say(worn + "_description")).Shape(static box => box.MostWidth = 380)),
                Left, 504)
            .Over(0, 0, Chip("gold", Say("Collections_Worn"), "", 32), Left, 572);
        var step = 480f / Math.Max(1, others.Length);
        foreach (var (theme, i) in others.Select(static (theme, i) => (theme, i)))
        {
            var state = rewards.IsLockedTheme(theme)
                ? Row(8, Icon("lock", 26), Text(WayTo(theme), TextStyle.Note).Sized(176))
                : Button("green", Say("Collections_Wear"), 170, 44).Named(theme).OnClick(() =>
                {
                    rewards.SetCurrInLevelTheme(theme);
                    JXEngineNotifications.RaiseAudio("AlbumOpened");
                    refresh();
                });
            page = page.Over(0, 0,
                Row(24,
                    CollectionsMainViewModel.MarkNew(Icon(PictureOf(theme), step - 30), news.Contains(theme)),
                    Column(8, Text(NameOf(theme), TextStyle.Body), state).Sized(210)),
                Right, 142 + step * (i + .5f));
        }

        return page;
    }

    private static string PictureOf(string theme) => theme == GameRewardManager.DefaultTheme ? "board-everyday" : theme;

    /// <summary>Each season has clothes of its own, high up on the flower.</summary>
    private static string WayTo(string theme) =>
        (JXProtoDatabase.GetDataByType<BattlePass_UIData>(true) ?? []).Values.OfType<BattlePass_UIData>().FirstOrDefault(season => season.theme == theme)
            is { } season ? QLoc.T2("Dialogs", "Collections_Where", "season", Say(season.texts + "_Title")) : Say("Collections_Locked");

    private static string NameOf(string theme) =>
        EventManager.GetEventManagerStatic<BattlePassEventManager>().OrNull()?.EventContext.GetThemeName(theme) ?? Say(theme + "_name");

    private static string Say(string key) => QLoc.T("Dialogs", key);
}
