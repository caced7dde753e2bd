using static Stage.Ui;

/// <summary>What gives wind, and how much.</summary>
public sealed class LeaguesPointsInfoDialog(LeaguesEventFeatureManager manager) : ModalDialog, IHasLayout
{
    private static readonly (LeaguePieceType Piece, string Picture, string Text)[] _pieces =
    [
        (LeaguePieceType.Seeker, "task-collect_rocket", "Leagues_Help_Seeker"),
        (LeaguePieceType.Splitter, "task-collect_beam", "Leagues_Help_Splitter"),
        (LeaguePieceType.Bubble, "task-collect_bubble", "Leagues_Help_Bubble"),
        (LeaguePieceType.Gobstopper, "task-collect_gobstopper", "Leagues_Help_Gobstopper"),
        (LeaguePieceType.Colorsplash, "task-collect_colorsplash", "Leagues_Help_ColorSplash"),
        (LeaguePieceType.Moves, "task-save_moves", "Leagues_Help_Move"),
    ];

    public static LeaguesPointsInfoDialog Example => new(LeaguesEventFeatureManager.Example);

    public Element Layout()
    {
        var scores = manager.EventContext.ScoreData;
        return Dialog("blue", Say("Leagues_Help_Points"), Column(
            16, Space(600, 12),
            Grid(2, 14,
                [.. _pieces.Select(piece =>
                    Frame("row", 14, 8,
                        Row(12, Icon(piece.Picture, 46),
                            Line(Say(piece.Text)),
                            Chip("white", LocaleFormatter.formatNumber(scores?.PointsFor(piece.Piece) ?? 0), "kite-wind", 32)))
                        .Sized(330, 66))]),
            Text(Say("Leagues_Help_Hard"), TextStyle.Note),
            Button("green", Say("OK"), 220, 72).OnEnter().Answers("Close")), 800).CanClose();
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StatManager.TrackCount("leagues", "obj_info_screen", "view", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("leagues", "obj_info_screen", "click_close", 1);
    }
}
