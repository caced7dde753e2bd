using static Stage.Ui;

/// <summary>What stands behind the last level, in place of the sheet that the levels have.</summary>
internal static class EndOfLevels
{
    private const float Place = 92;

    public static Animator Build(SceneObject parent)
    {
        var root = parent.AddChild("EndOfLevels", static o => o.LocalPosition = new(0, Place, 0));
        root.Add<Panel>();
        var isAtEnd = EndContentManager.GetInstance.OrNull() is { IsOutOfContent: true };
        Element[] way = isAtEnd ? [] : [LevelNodesBarDialog.JumpButton()];
        var (title, picture, body) = (isAtEnd ? "OutOfContent_Title" : "EndOfLevels_Title", "pencil", isAtEnd ? OutOfContentDialog.WhenTheyCome() : QLoc.T("Dialogs", "EndOfLevels_Body"));
        if (ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.State is ContestState.Teaser) (title, picture, body) = ("CC_Teaser_Title", "event-boats", QLoc.T("Dialogs", "CC_Teaser_Body"));
        else if (ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.State is ContestState.Active)
            (title, picture, body, way) = ("CC_Title", "event-boats", QLoc.T("Dialogs", "CC_Story"), [Button("green", QLoc.T("Dialogs", "CC_Start"), 230, 70).Named("Boats").OnEnter().OnClick(ZuzuvevedezUrizivFeatureManager.GoToCourse).Answers("BACK")]);
        else if (EndOfContentFeatureManager.Instance.OrNull()?.State is RecipeState.Teaser) (title, picture, body) = ("EOC_Teaser_Title", "event-recipes", QLoc.T("Dialogs", "EOC_Teaser_Body"));
        else if (EndOfContentFeatureManager.Instance.OrNull()?.State is not (null or RecipeState.Inactive))
            (title, picture, body, way) = ("EOC_Title", "event-recipes", QLoc.T("Dialogs", "EOC_Story"), [Button("green", QLoc.T("Dialogs", "EOC_Start"), 260, 70).Named("Recipes").OnEnter().OnClick(EndOfContentFeatureManager.GoToKitchen).Answers("BACK")]);
        Frame("panel-large", 44, 34, Column(16, Space(400, 30), Icon(picture, 110), Text(body).Shape(static box => box.MostWidth = 420), Row(0, way)))
            .Named("Sheet").Add<HitArea>()
            .Over(.5f, 0, Ribbon("gold", QLoc.T("Dialogs", title), 56), 0, 10).Build(root);
        return root.Add<Animator>(static animator => animator.Table = PreLevelMotion.Table);
    }
}
