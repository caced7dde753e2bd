using static Stage.Ui;

/// <summary>After a win: another stone, and what it brings along into the next level.</summary>
[TemplateBook]
public sealed class StreakWinCard : EventPostLevelWinWidget
{
    public static void Register() => Templates.Add("UITemplateFolder/StreakWinCard", static root => Column(0).Add<StreakWinCard>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is StreakContext { ContextData: { } look } streak)
            Build(Icon(look.icon, 46),
                Text(QLoc.T("Dialogs", look.texts + "_Reached"), TextStyle.Body.Sized(18)).Sized(Inside),
                StreakCard.Helpers(look.GetStreakInfoForStreak(streak.Streak), 34));
        else Close();
    }
}
