/*
 * Runs the event while the squad throws: it hands out shards for new levels, books what a rush
 * level has thrown and leaves when all is over. DoEntering subscribes to timers and level
 * notifications, and DoExiting must take back the same ones. OnStartLevel decides whether a level
 * earns shards, and OnLevelResults acts on that at its end or books the attempt's score.
 * EndWhenOver looks each second whether to reset, to go on to the reward or to leave because the
 * squad has changed.
 */
using Orvane.Core.Util;

/// <summary>
/// The squad throws. New levels leave crystals, and what the catapults of a level have thrown counts when it ends, won or not. It is over with the last spoon,
/// or when the time is up; a level with catapults is played to its end first.
/// </summary>
public sealed class RorevUver_ActiveState : RorevUver_BaseState
{
    /// <summary>
    /// The 30-second update calls FetchGuildData more often than the squad is to be read: calls
    /// before _lastFetch + 120 in server time are dropped.
    /// </summary>
    private const int kGuildFetchTime = 120;

    private long _lastFetch;

    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public override bool HasActiveHudWidget => true;
    public override bool HasActivePostLevelWinWidget => _context!.EarnsShardsInLevel;
    /// <summary>
    /// Unlike the win widget, this one is also there in a level with catapults.
    /// </summary>
    public override bool HasActiveDesperateBuyWidget => _context!.EarnsShardsInLevel || IsInRushLevel;

    /// <summary>What the running level has thrown so far, or the last one all in all.</summary>
    public int CurrentAttemptTotalScore { get; private set; }

    /// <summary>Of that, with each colour.</summary>
    public Dictionary<char, int> CurrentAttemptCannonDamage { get; } = [];

    /// <summary>And the large catapult: how much it was loaded in this level, how often it has thrown, and how many spoons that were.</summary>
    public int CurrentAttemptSuperCannonProgress { get; set; }
    public int CurrentAttemptSuperCannonFiredTimes { get; set; }
    public int CurrentAttemptSuperCannonDamage { get; set; }

    /// <summary>The squad knows of it.</summary>
    public bool IsTold { get; private set; }

    /// <summary>
    /// False when no rack is open, so outside a level EndWhenOver is free to end the event.
    /// </summary>
    public static bool IsInRushLevel => GameSession.Rack.OrNull()?.RackDef.Kind == GummyRushLevels.Kind;

    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    public override bool HasActivePreLevelDialogBadge(string levelname) => EarnsShards(DevLoadingManager.GetLevelFromName(levelname));

    /// <summary>
    /// Has to run before a new attempt. IsTold is cleared along with the numbers; if it stayed
    /// true, the end of the next attempt would be passed over and its spoons lost.
    /// </summary>
    public void ResetTotalAttackScore()
    {
        (CurrentAttemptTotalScore, IsTold) = (0, false);
        CurrentAttemptCannonDamage.Clear();
        CurrentAttemptSuperCannonProgress = CurrentAttemptSuperCannonFiredTimes = CurrentAttemptSuperCannonDamage = 0;
    }

    public void IncrementTotalAttackScore(int score)
    {
        CurrentAttemptTotalScore += score;
        // The context gets the sum, not the single throw: after 5 and 7 it holds 12.
        _context!.DamageInLevel = CurrentAttemptTotalScore;
    }

    protected override void DoEntering()
    {
        _context!.MarkJoined();
        ResetTotalAttackScore();
        JXEngineNotifications.PeriodicUpdate1sec += EndWhenOver;
        JXEngineNotifications.PeriodicUpdate30sec += FetchGuildData;
        SquadsManager.OnGuildBlobValueSet += OnSquadRead;
        RackNotifications.Shown.StartLevel += OnStartLevel;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelResults;
        GameNotifications.OnRoomReady += OfferMainDialog;
        StatManager.TrackCount(
            "game_stats", "davavuvo_shards_wallet", "session_start", "", RorevUverContext.TrackingFamilyString, "", _context!.ShardsWalletCount);
    }

    protected override void DoExiting()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= EndWhenOver;
        JXEngineNotifications.PeriodicUpdate30sec -= FetchGuildData;
        SquadsManager.OnGuildBlobValueSet -= OnSquadRead;
        RackNotifications.Shown.StartLevel -= OnStartLevel;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelResults;
        GameNotifications.OnRoomReady -= OfferMainDialog;
    }

    /// <summary>
    /// Asked both for the badge before a level and at its start, so the two go by the same rule:
    /// online, score data present, time left, and a new level, hard or not.
    /// </summary>
    private bool EarnsShards(ProtoArcadeLevel? level) =>
        GlobalHelper.IsOnline
            && _context is { ScoreData: not null, SecondsLeft: > 0 }
            && EventLevels.TypeOf(level, takesReveals: true) is EventLevelType.NewLevel or EventLevelType.NewHardLevel;

    private void EndWhenOver()
    {
        if (IsInRushLevel || Squads.OrNull() is not { } squads) return;
        // The order counts. An instance that is gone or no longer valid resets before anything
        // else is asked, and an event that is over ends even if the squad has changed. A guild id
        // below 0 is not taken for another squad.
        if (_context!.CurrentEventInstance is not { InValidState: true } running || !running.InEventExperiment(false)) Reset();
        else if (IsOver) End();
        else if (squads.PlayerGuildId >= 0 && squads.PlayerGuildId != _context.SquadId) Fire(RorevUverEventManager.Trigger.NotJoinedSquad);
    }

    private void End()
    {
        // The lane is closed first, so that no throw starts from it once the state has moved on.
        // Saving comes after Fire and so keeps the new state.
        if (JXUIManager.Instance.OrNull() is { } screens && screens.GetOpenDialog<RorevUverMainDialog>().OrNull() is { } sheet)
            screens.CloseDialog(sheet.Object);
        Fire(RorevUverEventManager.Trigger.Reward);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The mates throw, too.</summary>
    private void FetchGuildData()
    {
        if (Now < _lastFetch + kGuildFetchTime || !GlobalHelper.IsOnline || !GlobalHelper.IsInRoomState()) return;
        // Set when asking, not when the answer comes, so a fetch without an answer also waits its
        // time before the next.
        _lastFetch = Now;
        Squads.OrNull()?.FetchGuildData();
    }

    /// <summary>What the publisher hasn't heard yet is told again.</summary>
    private void OnSquadRead() => Squads.OrNull()?.PatchRushScores();

    private void OnStartLevel()
    {
        // Decided at the start and kept in the context, because a level that has been won may no
        // longer pass for a new one at its end.
        _context!.EarnsShardsInLevel = EarnsShards(GameSession.Rack.OrNull()?.RackDef.Level);
        Jelly.PostLevelWatchToEarn.SeenForCurrentLevel = false;
    }

    private void OnLevelResults(LevelEnd end)
    {
        // A level with catapults books its spoons and gives no shards. Another one gives them only
        // for a first win, and only if its start said so; without a progress manager it counts as
        // played once.
        if (DevLoadingManager.GetLevelFromName(end.Level)?.Kind == GummyRushLevels.Kind) OnRorevUverLevelAttemptEnded(end.Level);
        else if (_context!.EarnsShardsInLevel && end.IsFirstWin) _context.WinShards(GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(end.Level) ?? 1);
    }

    private void OnRorevUverLevelAttemptEnded(string levelName)
    {
        // With nothing thrown there is nothing to book, and IsTold keeps a second notification
        // from adding the same 300 spoons again.
        if (CurrentAttemptTotalScore <= 0 || IsTold) return;
        IsTold = true;
        // Booked and saved before it is sent, so that the spoons are kept if the sending comes to
        // nothing; OnSquadRead sends again later.
        _context!.AddDamage(CurrentAttemptTotalScore);
        JXGameManager.SaveUserBlobImmediate(true);
        TrackAttempt();
        if (levelName == GummyRushLevels.First) StatManager.TrackMilestone("ftue_gummy_level_ended", "ftue4");
        Squads.OrNull()?.PatchRushScores();
    }

    private void TrackAttempt()
    {
        var (thrown, eaten) = (CurrentAttemptTotalScore, RorevUverContext.TotalScore);
        StatManager.TrackCount(
            "dialog", "diviravora", "level_end", RorevUverContext.TrackingFamilyString, $"{CurrentAttemptSuperCannonProgress}",
            $"{CurrentAttemptSuperCannonFiredTimes}", $"{_context!.Damage}", thrown);
        // Goes on only with exactly four colours; with fewer or more, neither count below is sent.
        // An entry is colour and spoons in one, such as r120.
        if (CurrentAttemptCannonDamage.Select(static colour => $"{colour.Key}{colour.Value}").ToArray() is not [var first, var second, var third, var fourth])
            return;
        StatManager.TrackCount("diviravora", "cannon_damage", $"{_context.IsLevelBoosted}", first, second, third, fourth, thrown);
        // Health before the attempt, the spoons thrown, and health after it: of 20000 with 5000
        // eaten and 300 thrown, that is 15300, 300 and 15000. This reckons with a total that
        // includes the attempt, so it belongs after AddDamage.
        StatManager.TrackCount("diviravora", "gummy_health", $"{_context.GummyHP + thrown - eaten}", $"{thrown}", $"{_context.GummyHP - eaten}", 0);
    }

    private void OfferMainDialog()
    {
        // At least 1, because the time is divided by it below, and a setting of 0 would throw.
        var (jelly, rest) = (Jelly, Math.Max(1, (int)JXProtoDatabase.GetSetting("gummy_rush_popup_main_ui_cooldown")));
        // The name stays the same for a whole rest: at 3600, the times 7200 to 10799 give jelly_2.
        // CanOffer goes along so that it can be asked again when the offer's turn comes.
        if (CanOffer()) ByItself.Offer($"jelly_{Now / rest}", () => jelly.ShowEventMainDialog(), CanOffer);

        bool CanOffer() => jelly.HasGift && new Rest(_context!.LastOpenedMainUiTimestamp + rest, rest).IsOver(Now);
    }
}
