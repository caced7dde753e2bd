/*
 * Fills the pre-level card with what the current streak brings along: pictures of the helpers if
 * there are some, otherwise words. Register hands the widget its template root, and Show fills
 * that root later. Helpers also draws the pictures for the dialog and the win card.
 */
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
        // Without helpers, a card that leads to the page leaves the place empty, since the same
        // words are in its tooltip.
        var helps = StreakContext.GetRewards(info).Count > 0;
        var words = QLoc.T("Dialogs", look.texts + "_Info1");
        var card = EventCards.Entry(12, 8,
            Column(2, Icon(look.icon, 44), helps ? Helpers(info, 34) : LeadsToPage ? Space(0) : Text(words, TextStyle.Body.Sized(17)).Sized(114)));
        (LeadsToPage ? card.AsButton().Named("Card").Add<CreateTooltip>(tip => tip.TooltipText = () => words).OnClick(OpenPage) : card).Fill(_card);
    }
}
