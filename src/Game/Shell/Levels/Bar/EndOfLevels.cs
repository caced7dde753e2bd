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
        Frame("panel-large", 44, 34, Column(16,
                Space(400, 30), Icon("pencil", 110), Text(isAtEnd ? OutOfContentDialog.WhenTheyCome() : QLoc.T("Dialogs", "EndOfLevels_Body")), Row(0, way)))
            .Named("Sheet").Add<HitArea>()
            .Over(.5f, 0, Ribbon("gold", QLoc.T("Dialogs", isAtEnd ? "OutOfContent_Title" : "EndOfLevels_Title"), 56), 0, 10).Build(root);
        return root.Add<Animator>(static animator => animator.Table = PreLevelMotion.Table);
    }
}
