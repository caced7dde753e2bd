using System.Globalization;

/// <summary>What stands around the board: it shows the moves, turns the presses of its buttons into events, and counts what flies to it.</summary>
public partial class GameHudClass : RackBehaviour
{
    private const int UnknownCollector = 999;

    public Template? LevelLoadToaster;
    public Template? HeroModeBanner;
    public Template? YouWonReplayTemplate;
    public Template? LevelLoadBannerTemplate;

    /// <summary>Moves that the board gives or takes fly to and from it.</summary>
    public Label? MovesNumber;

    /// <summary>Where collected pieces fly, in the order of the goals; a fifth one stands in for the first.</summary>
    public SceneObject?[] _collectors = [];

    public SceneObject? DailyLevelBadgeTarget;

    /// <summary>The moves shown; each change of it is announced.</summary>
    public int MovesCount { get; set; }

    public Template? PostLevelWinDialogTemplate => throw new NotImplementedException();

    /// <summary>Makes it ready for the current board.</summary>
    public void InitializeGameHUD() => throw new NotImplementedException();

    public void SetMovesUI(int moves) => RackNotifications.RaiseMovesUpdated(moves);

    public void OnMovesChanged(int newMoves) => throw new NotImplementedException();

    public void EnablePauseObject(bool inEnable) => RackNotifications.RaisePauseButtonEnabled(inEnable);

    public void EnablePauseButton(bool inEnable) => throw new NotImplementedException();

    public void OnPauseButtonClicked() => throw new NotImplementedException();

    public void OnButtonQuestionmark() => throw new NotImplementedException();

    public void OnScoreTooltipPressed() => throw new NotImplementedException();

    /// <summary>Whether a win of this level is followed by the bonus round that pays.</summary>
    public bool IsEligibleForWinSequence() => throw new NotImplementedException();

    public Vector3 GetTargetCollectorPosition(RackTarget target) => throw new NotImplementedException();

    public static int GetIndexFromFlyToUI(string? collector) =>
        collector is ['C', 'o', 'l', 'l', 'e', 'c', 't', 'o', 'r', 'M', 'a', 's', 't', 'e', 'r', >= '1' and <= '4' and var digit] ? digit - '1' : UnknownCollector;

    public static string GetFlyToUIFromIndex(int index) => string.Create(CultureInfo.InvariantCulture, $"CollectorMaster{index + 1}");
}
