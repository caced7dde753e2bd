using static Stage.Ui;

/// <summary>After a win: so many sweets drop into the jar.</summary>
[TemplateBook]
public sealed class CandyShopWinCard : EventPostLevelWinWidget
{
    private const float LookTime = 1.8f;

    private SceneObject _place = null!;

    public static void Register() => Templates.Add("UITemplateFolder/CandyShopWinCard", static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = 60);
        root.Add<ScreenCorner>(static place => place.Corner = new(.5f));
        root.Add<CandyShopWinCard>(card => card._place = root);
    });

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not CandyShopContext { CandyWonCached: > 0 } stall)
        {
            Close();
            return;
        }

        Frame("panel-medium", 26, 12, Row(16, Icon("stall-sweets", 58), Text(QLoc.T2("Dialogs", "+Amount", "n", stall.CandyWonCached), TextStyle.Figure.Sized(32)), Icon(StallView.JarFor(stall.Candy), 74))).Build(_place);
        JXEngineNotifications.RaiseAudio("SweetsArrived");
        StartRoutine(Leave(LookTime));
    }
}
