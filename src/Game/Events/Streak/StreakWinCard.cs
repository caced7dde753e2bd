using static Stage.Ui;

/// <summary>After a win: another stone. What it brings along into the next level says more than a word.</summary>
[TemplateBook]
public sealed class StreakWinCard : EventPostLevelWinWidget
{
    private const float HelperSize = 36;

    /// <summary>Of more than two.</summary>
    private const float SmallHelperSize = 25;

    public static void Register() => Templates.Add("UITemplateFolder/StreakWinCard", static root => Column(0).Add<StreakWinCard>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not StreakContext { ContextData: { } look } streak)
        {
            Close();
            return;
        }

        Build();
        var info = look.GetStreakInfoForStreak(streak.Streak);
        Put(look.icon,
            StreakContext.GetRewards(info).Count is > 0 and var count
                ? StreakCard.Helpers(info, count > 2 ? SmallHelperSize : HelperSize)
                : Text(QLoc.T("Dialogs", look.texts + "_Reached"), TextStyle.Note));
    }
}
