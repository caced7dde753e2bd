/// <summary>
/// Closes every level. It stays below all states to which its dialogs lead, and is entered again each time one of them leaves; some flags say
/// what such an entry still has to do.
/// </summary>
public partial class CheckForWinLossState : JXGameState
{
    private bool skipToPostLevelWin;
    private bool _skipToMap;

    /// <summary>While set, an entry does nothing.</summary>
    public bool SkipPostLevel { get; set; }

    /// <summary>The player didn't want more moves.</summary>
    public bool DesperateBuyDeclined { get; set; }

    /// <summary>No banner before the dialog of a win.</summary>
    public void setSkipToPostLevelWin(bool skip) => skipToPostLevelWin = skip;

    public bool getSkipToPostLevelWin() => skipToPostLevelWin;

    /// <summary>The next entry does nothing.</summary>
    public void SetSkipToMap(bool skip) => _skipToMap = skip;

    public bool GetSkipToMap() => _skipToMap;

    public void PopStateAndReturnToMap(bool loadLevels, Action? complete = null) => throw new NotImplementedException();

    public void GoToPrelevelState(ProtoArcadeLevel level, bool skipPrelevelDialog) => throw new NotImplementedException();
}
