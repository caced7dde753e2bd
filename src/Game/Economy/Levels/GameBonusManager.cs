using System.Collections;
using System.Globalization;
using Orvane.Core.Util;

/// <summary>
/// A meter fills with every level, faster with lost ones and after a long absence. Once it is full, a level that is running out of moves may be
/// interrupted by a small board where everything is worth something.
/// </summary>
public partial class GameBonusManager : Manager<GameBonusManager>, IUserBlobCallbacks2
{
    private const string BONUS_METER = "bonus_meter";

    private int _bonusMeterCurrent;
    private int _bonusMeterMax;
    private int _bonusMeterMovesLeft;
    private int _bonusMeterLevelWin;
    private int _bonusMeterLevelLose;
    private int _bonusMeterAiThreshold;
    private int _bonusMeterLevelLock;
    private int _bonusMeterDiceRoll;
    private List<int> _bonusMeterMoveRewards = [];
    private int _bonusBarCurrent;
    private int _bonusBarMax = 1;
    private int _bonusBarIncrement;
    private bool _bonusModeActive;

    public static bool IsAvailable => Instance.Exists();

    public static bool CurrentlyActive => Instance.OrNull() is { _bonusModeActive: true };

    /// <summary>How full the bar is, from 0 to 1.</summary>
    public static float GetBonusBarFill => Instance.OrNull() is { } manager ? (float)manager._bonusBarCurrent / manager._bonusBarMax : 0;

    /// <summary>So many moves the level gets for what is in the bar.</summary>
    public static int EarnedMoves =>
        Instance.OrNull() is { _bonusMeterMoveRewards: { Count: > 0 } rewards } && (int)(GetBonusBarFill * rewards.Count) is > 0 and var step
            ? rewards[step - 1]
            : 0;

    /// <summary>The sound ones of a configured list.</summary>
    public static List<int>? ParseIncomingQRTValues(List<string>? values) => values == null ? null
        : [
            ..
                from value in values
                let number = int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var read) ? read : -1
                where number >= 0
                select number];

    /// <summary>At the end of a turn: begins the small board, or not.</summary>
    public static IEnumerator CheckBonusState()
    {
        if (Instance.OrNull() is { } manager && manager.IsDue()) manager._change.Start(manager.StartBonusMode(), manager);
        yield break;
    }

    public BlobSaveDictionary GetBlobDataToSave() => new() { { BONUS_METER, _bonusMeterCurrent } };

    public void RestoreFromBlobData(JsonMap data) => _bonusMeterCurrent = OrvaneUtil.GetOrDefault(data, BONUS_METER, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
        RackNotifications.Shown.RackLose += OnRackLose;
        RackNotifications.Shown.LeaveGameState += Leave;
        RackNotifications.Shown.FruitFlyFinished += OnFruitFlyFinished;
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXGameManager), typeof(JXQRuntime));
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
        RackNotifications.Shown.RackLose -= OnRackLose;
        RackNotifications.Shown.LeaveGameState -= Leave;
        RackNotifications.Shown.FruitFlyFinished -= OnFruitFlyFinished;
    }

    private IEnumerator StartupInitializer()
    {
        _bonusMeterMax = JXQRuntime.GetOrDefault("bonusMeter_maxFill", 100);
        _bonusMeterMovesLeft = JXQRuntime.GetOrDefault("bonusMeter_movesLeft", 5);
        _bonusMeterLevelWin = JXQRuntime.GetOrDefault("bonusMeter_levelWin", 1);
        _bonusMeterLevelLose = JXQRuntime.GetOrDefault("bonusMeter_levelLose", 5);
        _bonusMeterAiThreshold = JXQRuntime.GetOrDefault("bonusMeter_aiThreshold", 65);
        _bonusMeterLevelLock = JXQRuntime.GetOrDefault("bonusMeter_levelLock", 7);
        _bonusMeterDiceRoll = JXQRuntime.GetOrDefault("bonusMeter_diceRoll", 75);
        _bonusMeterMoveRewards = ParseIncomingQRTValues(JXQRuntime.GetList<string>("bonusMeter_moveRewards")) ?? [1, 2, 3, 4, 5, 6, 7];
        _bonusBarMax = Math.Max(1, JXQRuntime.GetOrDefault("bonusMeter_barMaxFill", 100));
        _bonusBarIncrement = JXQRuntime.GetOrDefault("bonusMeter_barPieceIncrement", 1);
        if (JXGameManager.TimeSinceLastPlayed.TotalDays > JXQRuntime.GetOrDefault("bonusMeter_lapseDays", 7))
            _bonusMeterCurrent += JXQRuntime.GetOrDefault("bonusMeter_lapseReward", 50);
        yield break;
    }

    private bool IsDue()
    {
        if (_bonusModeActive || _bonusMeterCurrent < _bonusMeterMax) return false;
        if (GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(_bonusMeterLevelLock.ToString(CultureInfo.InvariantCulture)) == false) return false;
        if (GameSession.Rack.OrNull() is not { } rack) return true;
        return !rack.isDragOnlyLevel() && !rack.IsInVersusLevel && rack.WinLose.GetMovesRemaining() <= _bonusMeterMovesLeft
            && (rack.Progress.RackAi is not { } helper || (int)(helper.GetChanceDial() * 100) >= _bonusMeterAiThreshold)
            && rack.RandomInt(100) <= _bonusMeterDiceRoll;
    }

    private void OnLevelAttemptEnded(LevelEnd end)
    {
        if (end.IsWon) Fill(_bonusMeterLevelWin);
    }

    private void OnRackLose() => Fill(_bonusMeterLevelLose);

    private void Fill(int amount)
    {
        _bonusMeterCurrent += amount;
        if (amount > 0) JXGameManager.RequestSaveUserBlob();
    }

    private void OnFruitFlyFinished(int foodIndex, RackPiece? piece)
    {
        if (_bonusModeActive) _bonusBarCurrent = Math.Min(_bonusBarCurrent + _bonusBarIncrement, _bonusBarMax);
    }
}
