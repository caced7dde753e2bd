using System.Collections;
using System.Globalization;

/// <summary>Moves and score.</summary>
public partial class GameHudViewModel
{
    /// <summary>The third star stands a little before the bar's end.</summary>
    public const float BASICALLY_FULL = 0.89f;

    private const int FewMoves = 5;

    public GradualProgressBarUpdater? _barUpdater;

    /// <summary>How long after the warning the power-ups offer themselves.</summary>
    public float WiggleDelay = 1.75f;

    private int _score;

    public string MovesRemaining { get; private set; } = "";

    /// <summary>Says below the moves what else the level asks for.</summary>
    public string MovesGoalLabel { get; private set; } = "";

    public bool DisableMovesGoalLabel { get; private set; }

    public string Score { get; private set; } = "";

    /// <summary>The points that earn the third star.</summary>
    public string TopHatScore => CurrentRackDef is { } rackDef ? Text(rackDef.GetStarGoal(2)) : "";

    /// <summary>Levels of events are about other things than their score, but for those that ask for one.</summary>
    public bool DontShowScore { get; private set; }

    /// <summary>The third star is earned.</summary>
    public bool MeterFull { get; private set; }

    private void UpdateScoreVisibility() =>
        DontShowScore = CurrentRackDef is { Kind.ShowsScore: false } level && !level.WinLose.HasWinCondition(RackWinLose.EndCondition.Score, true);

    private void OnPointsChanged(int points, bool tween)
    {
        Score = LocaleFormatter.formatNumber(points, "number");
        NotifyPropertyChanged(nameof(Score));
        UpdateMeter(points);
        _score = points;
    }

    private void UpdateMeter(int points)
    {
        if (!_barUpdater.Exists() || CurrentRackDef is not { } rackDef) return;
        if (points == 0)
        {
            // the HUD outlives its boards
            MeterFull = false;
            NotifyPropertyChanged(nameof(MeterFull));
            _barUpdater.UpdateValueImmediate(0, 0);
            _scoreAnimator.OrNull()?.SetTrigger("Inactive");
            return;
        }

        var top = rackDef.GetStarGoal(2);
        var share = top > 0 ? (float)points / top * BASICALLY_FULL : 1;
        if (_barUpdater.Object.IsActiveInScene) _barUpdater.UpdateValue(share, _score, points);
        else _barUpdater.UpdateValueImmediate(share, points); // nobody sees it count
        if (points < top || MeterFull) return;
        _scoreAnimator.OrNull()?.SetTrigger("Active");
        MeterFull = true;
        NotifyPropertyChanged(nameof(MeterFull));
    }

    private void OnMovesUpdated(int moves)
    {
        if (Text(moves) == MovesRemaining) return;
        MovesRemaining = Text(moves);
        NotifyPropertyChanged(nameof(MovesRemaining));
        AccountForPotentialAlternativeWinCon();
        if (CurrentRack.OrNull() is not { } rack || !_movesAnimator.Exists()) return;
        if (moves is < 0 or > FewMoves || rack.WinLose.IsWin || rack.WinLose.HasWinCondition(RackWinLose.EndCondition.Moves))
        {
            _movesAnimator.SetTrigger("Moves_Normal");
            return;
        }

        _movesAnimator.SetTrigger("Moves_Warning");
        if (moves == FewMoves && _powerupAnimator.Exists()) StartRoutine(WigglePowerups());
    }

    private IEnumerator WigglePowerups()
    {
        if (WiggleDelay > 0) yield return Wait.Seconds(WiggleDelay);
        _powerupAnimator.OrNull()?.SetTrigger("Wiggle");
    }

    private void AccountForPotentialAlternativeWinCon()
    {
        if (CurrentRack.OrNull() is not { } rack) return;
        if (rack.WinLose.HasWinCondition(RackWinLose.EndCondition.Moves))
        {
            DisableMovesGoalLabel = GoalCount > 0 || MovesRemaining == "0";
            if (!DisableMovesGoalLabel) MovesGoalLabel = QLoc.T2("Game", MovesRemaining == "1" ? "GameHud_Match" : "GameHud_Matches", "count", MovesRemaining);
        }
        else if (rack.WinLose.isAPointsScoringLevel)
        {
            DisableMovesGoalLabel = false;
            MovesGoalLabel = string.Join(' ', rack.WinLose.GetGoals());
        }
        else
        {
            return;
        }

        NotifyPropertyChanged(nameof(DisableMovesGoalLabel));
        NotifyPropertyChanged(nameof(MovesGoalLabel));
    }
}
