using static Stage.Ui;

/// <summary>After a win: another stone, and what it brings along into the next level.</summary>
[TemplateBook]
public sealed class StreakWinCard : EventPostLevelWinWidget
{
    private const float LookTime = 2.4f;

    private SceneObject _place = null!;

    public static void Register() => Templates.Add("UITemplateFolder/StreakWinCard", static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = 60);
        root.Add<ScreenCorner>(static place => (place.Corner, place.Offset) = (new(.5f, 0), new(0, 92)));
        root.Add<StreakWinCard>(card => card._place = root);
    });

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not StreakContext { ContextData: { } look } streak) return;
        Frame("panel-medium", 22, 12, Row(16, Icon(look.icon, 58), Text(QLoc.T("Dialogs", "StreakEvent_Reached"), TextStyle.Lead), StreakCard.Helpers(look.GetStreakInfoForStreak(streak.Streak), 50))).Build(_place);
        StartRoutine(Leave(LookTime));
    }
}
