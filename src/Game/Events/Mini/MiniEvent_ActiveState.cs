/// <summary>In new levels the player gathers fruit of one colour, or is paid a star for each that he wins.</summary>
public class MiniEvent_ActiveState : GiftEvent_ActiveState<MiniEventContext>
{
    /// <summary>
    /// A star is added only on a win, so a star level has an empty basket while it runs and must be
    /// named here by itself.
    /// </summary>
    protected override bool HasAtStake => IsOfStars || _context!.InLevelEventItemAmount > 0 || _context.LevelStreak > 0;

    private bool IsOfStars => _context!.ScoreData is { eventType: MiniEventType.StarsCollection };

    /// <summary>A star is lit where one is won.</summary>
    protected override bool IsValid(ProtoArcadeLevel? level) => _context is { ScoreData: not null, HasMaxEventItems: false }
        && EventLevels.TypeOf(level) is EventLevelType.NewLevel or EventLevelType.NewHardLevel && (!IsOfStars || level!.Kind.PaysStar);

    protected override void DoEntering()
    {
        base.DoEntering();
        // Paired with the removal in DoExiting; without that, pieces would be counted twice after
        // entering again.
        RackNotifications.Shown.ProcessRackPieceBucket += OnPiecesRemoved;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        RackNotifications.Shown.ProcessRackPieceBucket -= OnPiecesRemoved;
    }

    protected override void OnStartLevel()
    {
        // The basket is emptied for each level, even one that doesn't count.
        _context!.ResetInLevelEventItemAmount();
        // Stashing zeroes the stored row, so a level that is never finished can cost it. A row of
        // 2 still reads as 2 during play; a win makes it 3, up to MaxLevelStreak, and a loss 0.
        if (CountsNow && !IsOfStars) _context.StashLevelStreak();
    }

    protected override void OnLevelResults(string levelName, bool won)
    {
        // Fruit levels are settled won or lost, since a loss ends the row. A lost star level
        // changes nothing and returns before EndLevel.
        if (!IsOfStars) _context!.EndLevelStreak(won);
        else if (won) _context!.AddInLevelEventItemAmount(1);
        else return;
        _context.EndLevel(levelName, won, _context.ScoreData?.levelLossCollectionPercent ?? 0);
    }

    /// <summary>What the last moves clear by themselves doesn't count.</summary>
    private void OnPiecesRemoved(List<RackPiece> pieces)
    {
        // Only the first letter of pieceColor is used, and it counts from 'a': 'c' matches
        // FoodIndex 2.
        if (!CountsNow || IsOfStars || _context!.ScoreData is not { pieceColor: [var color, ..] } || GameSession.Rack.OrNull() is not { HeroModeActive: false })
            return;
        var (count, last) = (0, Vector2.Zero);
        foreach (var piece in pieces)
            if (piece is { isPieceFruitOnly: true, isPiecePaintFruit: false } && piece.FoodIndex == color - 'a') (count, last) = (count + 1, piece.Position);
        if (count == 0) return;
        // Three matching pieces with a row of 2 add 3 * 3 = 9.
        _context.AddInLevelEventItemAmount(count * _context.LevelStreakMultiplier);
        // The gain is shown where the last matching piece lay.
        _context.ShowGained(last);
    }
}
