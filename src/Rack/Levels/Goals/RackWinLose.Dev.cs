namespace CoreRack;

/// <summary>Ways for developers to end a level.</summary>
public sealed partial class RackWinLose
{
    public void DevForceWin() => _forceWinFlag = true;
    public void DevForceLose() => _forceLoseFlag = true;

    public void DevSetWin(bool skipEndBonus)
    {
        WinState = WinStateEnum.Win;
        if (!_rack.Exists()) return;
        _rack.OnGamePing(new GamePingEventArgs(GamePingType.GameOver));
        _rack!.Notifications.RaiseGameEnded(true);
        _rack!.Host.SaveProgress(_rackDef.LevelName, _rack.Score, _rack.Stars);
        if (!skipEndBonus) return;
        _rack._moves = _maxMoves + _bonusMoves - (_maxMoves < 1 ? 2 : 1);
        _rack.CountUserMove();
        _rack.SetPointsForOneStar();
    }

    public string DevGetSummary()
    {
        var summary = $"Score {BoardScore}; {GetNumerator()}/{GetDenominator()} ({(int)(GetFraction() * 100)}%); ";
        if (WinConditions.Count > 0) summary += "Win: " + string.Concat(WinConditions.Select(static condition => DevConditionSummary(condition) + ", "));
        if (LoseConditions.Count > 0) summary += "Lose: " + string.Concat(LoseConditions.Select(static condition => DevConditionSummary(condition) + ", "));
        return summary;
    }

    public static string DevConditionSummary(Condition condition) => $"{condition._condition} {condition._value}";
}
