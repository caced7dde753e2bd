using static Stage.Ui;

/// <summary>What stands in the row of levels and is none has a sheet of its own, in place of the one that the levels have.</summary>
internal static class EndOfLevels
{
    private const float Place = 92;

    /// <summary>On its stone in the row.</summary>
    public static string EmblemOf(ProtoArcadeLevel end) => end.IsDummyMBNode ? "event-lanterns"
        : end.IsDummyEocNode ? AfterLastLevel.Resting?.Emblem ?? "map-pin"
        : AfterLastLevel.Now?.Emblem ?? AfterLastLevel.Soon?.Emblem ?? "map-pin";

    public static Animator Build(SceneObject parent, ProtoArcadeLevel end)
    {
        var root = parent.AddChild("EndOfLevels", static o => o.LocalPosition = new(0, Place, 0));
        root.Add<Panel>();
        var (title, picture, body, way) = WordsOf(end);
        if (end is { IsDummyMBNode: false, IsDummyEocNode: false }) AfterLastLevel.CountSheet();
        if (end.IsEndOfContent) AfterLastLevel.MarkSoonSeen();
        Frame("panel-large", 44, 34, Column(16, Space(400, 30), Icon(picture, 110), Text(body).Shape(static box => box.MostWidth = 420), Row(0, way)))
            .Named("Sheet").Add<HitArea>()
            .Over(.5f, 0, Ribbon("gold", title, 56), 0, 10).Build(root);
        return root.Add<Animator>(static animator => animator.Table = PreLevelMotion.Table);
    }

    private static (string Title, string Picture, string Body, Element[] Way) WordsOf(ProtoArcadeLevel end)
    {
        var isAtEnd = EndContentManager.Instance.OrNull() is { IsOutOfContent: true };
        Element[] back = isAtEnd ? [] : [LevelNodesBarDialog.JumpButton().OnEnter()];
        if (end.IsDummyMBNode)
            return (Say("GoldenTicket_LevelLocked_Title"), EmblemOf(end),
                QLoc.T2("Dialogs", "GoldenTicket_LevelLocked_Body", "level", GoldenTicketManager.GoldenTicketLevelLock + 1), back);
        if (end.IsDummyEocNode && AfterLastLevel.Resting is var (resting, itsEmblem)) return (Say(resting + "Title"), itsEmblem, Say(resting + "Body"), back);
        if (AfterLastLevel.Now is { } next)
            return (next.TextOf("Title"), next.Emblem,
                next.TextOf("Story"),
                [Button("green", next.TextOf("Start"), 240, 70).Named("Next").OnEnter().OnClick(next.Go).Answers("BACK")]);
        return AfterLastLevel.Soon is var (texts, emblem) ? (Say(texts + "Title"), emblem, Say(texts + "Body"), back)
            : (Say(isAtEnd ? "OutOfContent_Title" : "EndOfLevels_Title"), "pencil",
                isAtEnd ? OutOfContentDialog.WhenTheyCome() : Say("EndOfLevels_Body"), back);
    }

    private static string Say(string key) => QLoc.T("Dialogs", key);
}
