/*
 * Turns two save summaries into a question to the player and hands his answer to a callback: true
 * for the device's save, false for the publisher's. Initialize has to come first, since it brings
 * both summaries and the callback and settles which game is ahead. KeepLocal and KeepRemote then
 * either finish at once or, when the chosen save has the lower level, move the shared state to a
 * warning, from which Confirm finishes and Cancel goes back to the cards. Done is the last state:
 * none of the four acts in it any more.
 */
using System.Globalization;

/// <summary>The device's save and the publisher's, side by side. Lists hold the device's value first.</summary>
public class MarzelCloudSyncResolveViewModel : ViewModelBase, IHidesHud
{
    private const string MainCount = "new_blob_main_ui";
    private const string WarningCount = "new_blob_warning_ui";

    private JsonMap localDetails = [];
    private JsonMap remoteDetails = [];
    private Action<bool>? callback;
    private State state;
    private ProgressComparison progressComparison;

    public enum State
    {
        Normal,

        /// <summary>The device's save is behind, and the player wants it all the same.</summary>
        WarningKeepLocal,

        WarningKeepRemote,
        Done,
    }

    public enum ProgressComparison
    {
        /// <summary>
        /// Stands only until CompareProgress has run; a tie isn't kept here but counts as
        /// OfflineProgressIsHigher.
        /// </summary>
        NotCompared,
        OnlineProgressIsHigher,
        OfflineProgressIsHigher,
    }

    public State getState => state;
    public ProgressComparison getProgressComparison => progressComparison;

    /// <summary>The levels at which they go on.</summary>
    public int[] getProgress => [LevelOf(localDetails), LevelOf(remoteDetails)];

    /// <summary>As they stand on the cards: behind the last level comes none.</summary>
    public int[] ShownLevels => [.. getProgress.Select(static level => Math.Min(level, EndContentManager.Instance.OrNull()?.MaxLevelPossible ?? level))];

    public int[] getCoins => [CoinsOf(localDetails), CoinsOf(remoteDetails)];

    /// <summary>
    /// So many levels were begun in each of the two games. Behind the last level only this tells which is the newer one: gold is there to be spent.
    /// Older saves don't know it.
    /// </summary>
    private int[] Attempts => remoteDetails.ContainsKey(GameToEngineShim.Attempts) ? [AttemptsOf(localDetails), AttemptsOf(remoteDetails)] : [0, 0];

    /// <summary>The first thing in which the two games differ; null when they are equally far.</summary>
    private int[]? Difference => Array.Find([getProgress, Attempts, getCoins], static values => values[0] != values[1]);

    /// <summary>
    /// The device's save counts as played right now, and so does a remote summary that has no time.
    /// </summary>
    public string[] getLastPlayed => [Format(JXTime.CurrentUnix()), Format(OrvaneUtil.GetOrDefault(remoteDetails, "lastPlayed", JXTime.CurrentUnix()))];

    /// <summary>In seconds.</summary>
    public long[] getLastPlayedAgo => [0, OrvaneUtil.GetOrDefault(remoteDetails, "lastPlayedDelta", 1L)];

    public string[] LastPlayedWords =>
        [QLoc.T("Dialogs", "BlobSelection_Now"), QLoc.T2("Dialogs", "BlobSelection_Played", "time", JXTime.Ago(getLastPlayedAgo[1]))];
    public string LocalPicture => PictureOf(ShownLevels[0]);
    public string RemotePicture => PictureOf(ShownLevels[1]);
    /// <summary>
    /// Also true when both are equally far; IsOneAhead tells such a tie apart.
    /// </summary>
    public bool IsLocalAhead => progressComparison == ProgressComparison.OfflineProgressIsHigher;
    public bool IsRemoteAhead => progressComparison == ProgressComparison.OnlineProgressIsHigher;
    public bool IsOneAhead => Difference != null;
    public bool IsChoosing => state is State.Normal or State.Done;

    /// <summary>
    /// The levels are sorted, so one text serves both warnings; they aren't capped as ShownLevels
    /// are.
    /// </summary>
    public string Warning =>
        QLoc.T("Dialogs", "BlobSelection_Warning", new Dictionary<string, object?> { ["low"] = getProgress.Min(), ["high"] = getProgress.Max() });

    private bool IsCounted => JXUIManager.Instance.OrNull()?.IsDialogOpen<JXCloudSyncResolveV2Dialog>() == true;

    /// <summary>Both summaries, and who wants to know whether the device's save stays.</summary>
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        // Anything but exactly these three models is ignored, and the base class isn't initialized
        // either.
        if (models is not [JsonMap local, JsonMap remote, Action<bool> choose]) return;
        base.Initialize(parent, models);
        (localDetails, remoteDetails, callback) = (local, remote, choose);
        // Comes before the counting below, which reads IsRemoteAhead.
        CompareProgress();
        foreach (var property in (string[])[nameof(getState), nameof(getLastPlayed), nameof(getProgress), nameof(getCoins)]) NotifyPropertyChanged(property);
        NotifyAllPropertiesChanged();
        var (levels, coins) = (getProgress, getCoins);
        CountDialog("view", "", $"{levels[0]}_{levels[1]}");
        if (IsCounted)
            StatManager.TrackCount(MainCount, "view", $"{levels[0]}", $"{levels[1]}", $"{coins[0]}", $"{coins[1]}", IsRemoteAhead ? "online" : "local", 2);
    }

    public void KeepLocal()
    {
        // A press during a warning or after the end is dropped, so the callback gets no second
        // answer.
        if (state != State.Normal) return;
        var (local, remote) = (getProgress[0], getProgress[1]);
        // Goes by the whole comparison, the warning below only by levels: with levels 12 and 12,
        // equal attempts, but 100 and 300 coins this counts as below, yet no warning follows.
        Count(MainCount, IsLocalAhead ? "click_keep" : "click_local_below");
        if (local < remote) Warn(State.WarningKeepLocal, local);
        else
        {
            CountDialog("click_close", "current", Say(local));
            Finish(true);
        }
    }

    public void KeepRemote()
    {
        if (state != State.Normal) return;
        var (local, remote) = (getProgress[0], getProgress[1]);
        Count(MainCount, IsRemoteAhead ? "click_restore" : "click_online_below");
        if (remote < local) Warn(State.WarningKeepRemote, remote);
        else
        {
            CountDialog("click_close", "previous", Say(remote));
            Finish(false);
        }
    }

    public void Confirm()
    {
        // Without a warning there is nothing to confirm, and it acts as Cancel.
        if (state is not (State.WarningKeepLocal or State.WarningKeepRemote))
        {
            Cancel();
            return;
        }

        // Read before Finish, which overwrites the state.
        var keepsLocal = state == State.WarningKeepLocal;
        CountDialog("confirm", "", Say(getProgress[keepsLocal ? 0 : 1]));
        Count(WarningCount, keepsLocal ? "click_delete_online" : "click_delete_local");
        Finish(keepsLocal);
    }

    public void Cancel()
    {
        if (state == State.Done) return;
        CountDialog("click_close", "", null);
        ChangeState(State.Normal);
    }

    private void CompareProgress()
    {
        // The first differing pair decides: levels 12 and 12, attempts 40 and 45, coins 900 and
        // 100 put the remote game ahead, and the coins aren't looked at.
        progressComparison =
            Difference is [var local, var remote] && remote > local ? ProgressComparison.OnlineProgressIsHigher : ProgressComparison.OfflineProgressIsHigher;
        NotifyPropertyChanged(nameof(getProgressComparison));
    }

    /// <summary>
    /// The level is that of the save about to be kept, the lower of the two.
    /// </summary>
    private void Warn(State warning, int level)
    {
        CountDialog("view", "", Say(level));
        ChangeState(warning);
    }

    private void ChangeState(State next)
    {
        state = next;
        NotifyPropertyChanged(nameof(getState));
        // It is derived from the state, so a view bound to it has to be told as well.
        NotifyPropertyChanged(nameof(IsChoosing));
    }

    private void Finish(bool keepLocal)
    {
        // When the device's save stays while the game checks for win or loss, the screen that
        // waits for it is popped before the callback runs.
        if (keepLocal && JXGameStateManager.Instance.OrNull() is { CurrentState: CheckForWinLossState }
            && UIStateManager.Instance.OrNull() is { CurrentState: WaitForJXGameStateUIState } screens) screens.PopUIState();
        // Set before the callback, so a press that arrives while it runs is already refused.
        ChangeState(State.Done);
        callback?.Invoke(keepLocal);
        Object.GetAbove<JXDialog>()?.CloseDialog(false, false, true);
    }

    private void Count(string counter, string kingdom)
    {
        if (IsCounted) StatManager.TrackCount(counter, kingdom, 2);
    }

    private static void CountDialog(string phylum, string classValue, string? genus) =>
        StatManager.TrackCount("dialog", "blob_selection", phylum, classValue, null, genus, 1);

    /// <summary>
    /// The summary holds the highest level passed, so 11 gives 12; without an entry it is level 1.
    /// </summary>
    private static int LevelOf(JsonMap details) => OrvaneUtil.GetOrDefault(details, "level", 0) + 1;
    private static int CoinsOf(JsonMap details) => OrvaneUtil.GetOrDefault(details, GameProtoDatabase.GetHardCostCurrencyName() ?? "", 0);
    private static int AttemptsOf(JsonMap details) => OrvaneUtil.GetOrDefault(details, GameToEngineShim.Attempts, 0);
    /// <summary>
    /// The digits don't follow the player's language, because PictureOf compares them with level
    /// names.
    /// </summary>
    private static string Say(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Format(long time)
    {
        var date = JXTime.UnixTimeStampToDateTime(time);
        return $"{LocaleFormatter.formatDate(date, "longDate")} {LocaleFormatter.formatTime(date, true)}";
    }

    /// <summary>Where the level lies.</summary>
    private static string PictureOf(int level) => JXProtoDatabase.GetDataByType<ProtoRegion>(true)?.Values
        .FirstOrDefault(region => region.levels?.Any(one => one.name == Say(level)) == true)?.mainMenuIconName ?? "orchard-card";
}
