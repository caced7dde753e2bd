using static Stage.Ui;

/// <summary>What stands behind the last level, in place of the sheet that the levels have.</summary>
internal static class EndOfLevels
{
    private const float Place = 92;

    public static Animator Build(SceneObject parent)
    {
        var root = parent.AddChild("EndOfLevels", static o => o.LocalPosition = new(0, Place, 0));
        root.Add<Panel>();
        var isAtEnd = EndContentManager.Instance.OrNull() is { IsOutOfContent: true };
        Element[] way = isAtEnd ? [] : [LevelNodesBarDialog.JumpButton()];
        var (title, picture, body) = (QLoc.T("Dialogs", isAtEnd ? "OutOfContent_Title" : "EndOfLevels_Title"), "pencil", isAtEnd ? OutOfContentDialog.WhenTheyCome() : QLoc.T("Dialogs", "EndOfLevels_Body"));
        if (AfterLastLevel.Now is { } next)
            (title, picture, body, way) = (next.TextOf("Title"), next.Emblem, next.TextOf("Story"), [Button("green", next.TextOf("Start"), 240, 70).Named("Next").OnEnter().OnClick(next.Go).Answers("BACK")]);
        else if (AfterLastLevel.Soon is var (texts, emblem)) (title, picture, body) = (QLoc.T("Dialogs", texts + "Title"), emblem, QLoc.T("Dialogs", texts + "Body"));
        Frame("panel-large", 44, 34, Column(16, Space(400, 30), Icon(picture, 110), Text(body).Shape(static box => box.MostWidth = 420), Row(0, way)))
            .Named("Sheet").Add<HitArea>()
            .Over(.5f, 0, Ribbon("gold", title, 56), 0, 10).Build(root);
        return root.Add<Animator>(static animator => animator.Table = PreLevelMotion.Table);
    }
}
