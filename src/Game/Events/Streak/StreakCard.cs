using static Stage.Ui;

/// <summary>Before a level: what the stones bring along into it.</summary>
[TemplateBook]
public sealed class StreakCard : EventWidget
{
    private SceneObject _card = null!;

    public static void Register() => Templates.Add("UITemplateFolder/StreakCard", static root => root.Add<StreakCard>(card => card._card = root));

    /// <summary>The pictures of what comes along.</summary>
    public static Element Helpers(StreakInfo? info, float height, float alpha = 1) =>
        Row(6, [.. StreakContext.GetRewards(info).Select(boost => Icon(boost.iconName ?? "", height).With<PictureWidget>(icon => icon.Alpha = alpha))]);

    protected override void Show()
    {
        if (Kind.Context is not StreakContext { ContextData: { } look } streak) return;
        var info = look.GetStreakInfoForStreak(streak.Streak);
        var helps = StreakContext.GetRewards(info).Count > 0;
        var card = Frame("panel-medium", 12, 8,
            Column(2, Icon(look.icon, 44), !helps ? Text(QLoc.T("Dialogs", look.texts + "_Info1"), TextStyle.Body.Sized(17)).Sized(114) : Helpers(info, 34)))
            .Shape(static box => box.FixedWidth = EventCard.Width);
        (LeadsToPage ? card.AsButton().Named("Card").OnClick(OpenPage) : card).Fill(_card);
    }
}
