namespace MarzelMatch.Community.State;

/// <content>Spoons on the fruit of new levels.</content>
public sealed partial class CommunityEvent_ActiveState
{
    private FruitBadges? _badges;
    private EventLevelType _currentEventLevelType;

    /// <summary>There is something to win in the level that is played, or was played just now.</summary>
    public bool IsCurrentLevelValid => _context is { EventActiveInLevel: true } && _currentEventLevelType >= EventLevelType.NewLevel;

    public override bool HasActivePostLevelWinWidget => IsCurrentLevelValid;
    public override bool HasActiveDesperateBuyWidget => IsCurrentLevelValid && _context!.InLevelEventItemAmount > 0;

    public override bool HasActivePreLevelDialogBadge(string levelname) => Packages.IsOnline && _context is { SecondsLeft: > 0 }
        && EventLevels.TypeOf(DevLoadingManager.GetLevelFromName(levelname)) >= EventLevelType.NewLevel;

    private void SubscribeToLevels()
    {
        RackNotifications.Shown.StartLevel += OnStartLevel;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelResults;
    }

    private void UnsubscribeFromLevels()
    {
        RackNotifications.Shown.StartLevel -= OnStartLevel;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelResults;
        LetGo();
    }

    private void OnStartLevel()
    {
        LetGo();
        if (_context is not { ScoreData: { } scores } context || GameSession.Rack.OrNull() is not { } rack) return;
        _currentEventLevelType = EventLevels.TypeOf(rack.RackDef.Level);
        (context.InLevelEventItemAmount, context.EventActiveInLevel) = (0, Packages.IsOnline);
        if (context.WatchToEarn.OrNull() is CommunityEvent_WatchToEarn offer) offer.SeenForCurrentLevel = false;
        if (!IsCurrentLevelValid) return;
        _badges = new(rack,
            scores.badges.Select(static badge =>
                new FruitBadge(
                    badge.identifier, CommunityTemplates.Spoon, badge.MinimumBadgesOnScreen, badge.MaximumBadgesOnScreen, badge.BadgeDropChance,
                    badge.MaxBadgesToCollect)
                {
                    Picture = () => PictureAtlas.Find(badge.icon),
                }))
        { RestsInHeroMode = true };
        _badges.Collected += OnCollected;
    }

    private void OnCollected(IReadOnlyList<(FruitBadge Badge, Vector2 Cell)> spoons, float delay)
    {
        if (_context is not { ScoreData: { } scores } context || GameSession.Rack.OrNull() is { HeroModeActive: true }) return;
        var points = context.TimesIn(_currentEventLevelType) * spoons.Sum(spoon =>
            Array.Find(scores.badges, badge => badge.identifier == spoon.Badge.Identifier)!.BadgeMultiplier);
        if (points < 1) return;
        context.InLevelEventItemAmount += points;
        RackNotifications.Shown.RaiseCommunityBadgeCollected(spoons.Count);
        CommunityTemplates.ShowPoints(points, spoons[^1].Cell, delay);
    }

    /// <summary>Only what he has won with counts.</summary>
    private void OnLevelResults(LevelEnd end)
    {
        LetGo();
        if (_context is not { InLevelEventItemAmount: > 0 and var points } context) return;
        if (!end.IsWon)
        {
            context.InLevelEventItemAmount = 0;
            return;
        }

        StatManager.TrackCount(
            "community", GameProgressManager.GetLastUnlockedLevelName(), "post_level_win", $"{points}", context.CurrentQuestProgressStringStat,
            $"{context.EventItemAmount}", context.BucketExpressionStat, 1);
        context.AddPoints(points);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private void LetGo()
    {
        _badges?.Dispose();
        _badges = null;
    }
}
