using System.Numerics;

namespace MarzelMatch.Leagues.State;

/// <summary>A level gathers wind, and whoever wins it keeps that: for the week that runs, or for the next when this one is over.</summary>
public abstract class Leagues_ValidPlayBaseState : BaseEvent_State<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>
{
    /// <summary>Where the moves that are left over are counted.</summary>
    private static readonly Vector2 _placeOfMoves = new(2, 6);

    /// <summary>For each other event that shows something for the same pieces.</summary>
    private const float PauseForOthers = .5f;

    private float _toasterDelay;
    private LeaguesBooster? _activeBoosterInLevel;
    private bool _hasBonusBegun;

    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => true;
    public override bool IsEventDialogReady => false;
    public override bool HasActivePostLevelWinWidget => _context!.EventActiveInLevel;
    public override bool HasActiveDesperateBuyWidget => HasActivePostLevelWinWidget && _context!.InLevelEventItemAmount > 0;

    protected LeaguesEventFeatureManager Manager => _context!.Owner;

    /// <summary>The level is won, and the moves that are left over are still to be counted.</summary>
    internal int PointsToCome =>
        _hasBonusBegun || !_context!.EventActiveInLevel ? 0 : GatheredInLevel.MovesToCome is > 0 and var moves ? CountPoints(LeaguePieceType.Moves, moves) : 0;

    public override bool HasActivePreLevelDialogBadge(string levelname) =>
        Packages.IsOnline && Manager.GetEventLevelType(levelname) != EventLevelType.InvalidLevel;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        RackNotifications.Shown.StartLevel += OnStartLevel;
        RackNotifications.Shown.NewLeaguePieceCreated += OnNewLeaguePieceCreated;
        RackNotifications.Shown.HeroModeActive += OnHeroModeActive;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
        JXEngineNotifications.PeriodicUpdate1sec += Manager.TryMovingToWaitingRewardState;
    }

    protected override void DoExiting()
    {
        RackNotifications.Shown.StartLevel -= OnStartLevel;
        RackNotifications.Shown.NewLeaguePieceCreated -= OnNewLeaguePieceCreated;
        RackNotifications.Shown.HeroModeActive -= OnHeroModeActive;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
        JXEngineNotifications.PeriodicUpdate1sec -= Manager.TryMovingToWaitingRewardState;
    }

    /// <summary>A level was won, and what it has brought counts now.</summary>
    protected virtual void OnPointsBanked() { }

    private void OnStartLevel()
    {
        (_hasBonusBegun, _activeBoosterInLevel) = (false, _context!.CurrentActiveBoosterObj);
        _context.ResetInLevelEventItemAmount();
        if (_context.LeaguesWatchToEarn.OrNull() is { } offer) offer.SeenForCurrentLevel = false;
        _toasterDelay = (EventManager.IsEventActiveForMe<GatherEventManager>() ? PauseForOthers : 0)
            + (EventManager.IsEventActiveForMe<MiniEventManagerV2>() ? PauseForOthers : 0);
        _context.CurrentEventLevelType = Packages.IsOnline ? Manager.GetEventLevelType(GameplayStats.GetCurrentLevelName()) : EventLevelType.InvalidLevel;
    }

    private void OnNewLeaguePieceCreated(LeaguePieceType pieceType, int numberOfPieces, List<Vector2> positions)
    {
        if (!_hasBonusBegun) Collect(pieceType, numberOfPieces, positions);
    }

    private void OnHeroModeActive(bool active)
    {
        if (!active) return;
        _hasBonusBegun = true;
        if (GameSession.Rack.OrNull()?.WinLose.GetMovesRemaining() is > 0 and var moves) Collect(LeaguePieceType.Moves, moves, [_placeOfMoves]);
    }

    private void Collect(LeaguePieceType pieceType, int count, List<Vector2> positions)
    {
        if (!_context!.EventActiveInLevel || !GameSession.Rack.Exists() || CountPoints(pieceType, count) is not (> 0 and var points)) return;
        _context.AddInLevelEventItemAmount(points);
        LeaguesPointsToaster.Show(points, positions, _activeBoosterInLevel, _toasterDelay);
    }

    private int CountPoints(LeaguePieceType pieceType, int count) => _context!.ScoreData is not { } scores ? 0
        : scores.PointsFor(pieceType) * Math.Max(1, count) * Math.Max(
            1, scores.GetEventLevelScoreMultiplier(_context.CurrentEventLevelType)) * (_activeBoosterInLevel?.Multiplier
            ?? 1);

    private void OnLevelAttemptEnded(LevelEnd end)
    {
        _activeBoosterInLevel = null;
        if (!_context!.EventActiveInLevel) return;
        var points = _context.InLevelEventItemAmount;
        StatManager.TrackCount("gameplay", end.Level, "leagues_event_progress", "", $"{_context.Score}", GameplayStats.GetPlayedCountText(), points);
        if (!end.IsWon)
        {
            _context.ResetInLevelEventItemAmount();
            return;
        }

        _context.ModifyLeaguePoints(points);
        _context.UpdateScore(false);
        OnPointsBanked();
    }
}
