using static Stage.Ui;

/// <summary>Somebody in the list of a level: his place, his face, how well he did. A player's row leads to his page, and has a frame below the mouse.</summary>
public static class LeaderboardCell
{
    public const float Height = 58;

    /// <param name="hasRisen">The player has just passed somebody.</param>
    /// <param name="statsKingdom">Under which a life is counted that he sends from here.</param>
    public static Element Layout(LeaderboardPosition position, bool hasRisen, string statsKingdom)
    {
        var friend = SocialManager.GetFriendByPID(position.Playerid);
        var face = FacePictureUpdater.Layout(48).With<FacePictureUpdater>(updater =>
        {
            if (position.NPC) updater.faceSprite!.PictureName = position.Picture;
            else updater.SetFacePictureUrl(position.Picture);
            updater.Object.GetBelow<StickerPictureUpdater>(true)?.SetStickerPicture(position.Sticker);
        });
        var words = Column(0,
            Line(position.Name, TextStyle.Body).AsWritten().With<Label>(static name => name.MaxLines = 1),
            Line(ScoreOf(position, friend), TextStyle.Note).With<Label>(static score => score.MaxLines = 1)).Growing();
        var rank = Text(position.Score > 0 ? LocaleFormatter.formatNumber(position.Rank, "number") : "", TextStyle.Figure.Sized(24)).Sized(30, 30);
        var frame = hasRisen ? Color.White : position.Owner ? Color.White.Fade(.5f) : Color.Clear;
        var row = Frame(
            hasRisen ? "row-own" : "row",
            12, 0,
            Row(10, rank, face, words,
                hasRisen
                    ? Mark("arrow-up", 30, Color.Hex("4E9A4B"))
                    : SendGiftButton.Heart(friend, 26, () =>
                        StatManager.TrackCount("dialog", statsKingdom, "click_leaderboard_send_lives", $"{position.Rank}", 1))))
            .Named(position.Owner ? "Own" : position.NPC ? position.Picture : "Friend").Shape(static box => box.FixedHeight = Height)
            .With<PictureWidget>(row => row.Tint = frame);
        return position.NPC || !PlayerProfileManager.HasPages
            ? row.Growing()
            : row.AsButton().With<Button>(button => button.Normal = frame).OnClick(ShowPage).Growing();

        void ShowPage()
        {
            if (friend != null) PlayerProfileManager.ShowRichProfile(friend);
            else PlayerProfileManager.ShowRichProfile(position.Playerid);
        }
    }

    /// <summary>Nobody takes the computer for a person.</summary>
    private static string ScoreOf(LeaderboardPosition position, Friend? friend)
    {
        if (position.Score < 1) return QLoc.T("Dialogs", "Ranking_YourTurn");
        var score = LocaleFormatter.formatNumber(position.Score, "number");
        return friend is { IsComputer: true } ? $"{score}, {QLoc.T("Dialogs", "RichProfile_ComputerShort")}" : score;
    }
}
