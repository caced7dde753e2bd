using System.Collections;
using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Core.Util;

/// <summary>Which of its sheets opens when.</summary>
public sealed partial class AdventureEventFeatureManager
{
    private const string IntroId = "adventure_intro";
    private const string kDEFAULT_MUSIC_ID = "CYOASummer";
    private const float kDEFAULT_MUSIC_DELAY = 1;

    private SheetWhenFree? _mainDialog;

    /// <summary>When the event was announced last, in seconds of the server; 0 for never.</summary>
    public long SeenDialogINTRO { get; private set; }

    /// <summary>He knows what the hill is about.</summary>
    public bool SeenDialogFTUE { get; private set; }

    public FTUESteps FTUEAnimStep { get; private set; }

    /// <summary>When he opened the hill for the first time.</summary>
    public long? DateStartedEvent { get; private set; }

    /// <summary>The hill is on the screen.</summary>
    public static bool InRegion => AdventureEventViewModelDialog.Instance.OrNull() != null;

    public bool IsMainDialogQueued => _mainDialog is { IsWaiting: true };

    /// <summary>All that the event shows is here; what the program brings along always is.</summary>
    public static bool IsDLCReady =>
        DLCCoordinatorBase.Instance.OrNull()?.GetGameDLCSystem(typeof(AdventureEventDLCSystem)) is not AdventureEventDLCSystem content || content.IsDLCLoaded();

    public static bool OnlineCheckAndOfflineConsequences()
    {
        if (Packages.IsOnline) return true;
        JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
        return false;
    }

    public static void LogDialogStats(string kingdom, string phylum, string classValue = "", string family = "") =>
        StatManager.TrackCount("dialog", kingdom, phylum, classValue, family, "", "", 1);

    /// <summary>What the player sees who wants to go there: the hill, or what there is to say about it first.</summary>
    public void OpenMainDialog(bool showIntro)
    {
        if (!JXUIManager.HasLoaded || !OnlineCheckAndOfflineConsequences()) return;
        if (!IsDLCReady)
        {
            LoadOrDownloadDLC(() => OpenMainDialog(showIntro));
            return;
        }

        if (DateStartedEvent is not { } started || started < StartTime) OnFirstTimeOpenMainDialogWithinCurrentEvent();
        if (InCompletedState) OpenCompletedDialog();
        else if (InExpiredState) OpenExpiredDialog();
        else if (showIntro && SeenDialogINTRO == 0) ShowIntroDialog();
        else if (GetAllPaths() != null && !InInactiveState) Dialogs.OpenOnce(new AdventureEventViewModelDialog());
    }

    private void OnFirstTimeOpenMainDialogWithinCurrentEvent()
    {
        DateStartedEvent = Now;
        SetToMaxLives("new adventure");
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>As soon as nothing else is in the way.</summary>
    public void QueueMainDialog() => (_mainDialog ??= new(this, () => OpenMainDialog(false), static () => ModeDialogs.IsFree && !InRegion)).Ask();

    public void CloseAndQueMainDialog()
    {
        RaiseCloseManagerDialog();
        QueueMainDialog();
    }

    public void ShowIntroDialog()
    {
        if (Dialogs.OpenOnce(new AdventureEventIntroViewModelDialog()) != null) SeenDialogINTRO = Now;
    }

    /// <summary>For the game's data: whether the event may be announced now.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() =>
        ProtoExpression.RegisterFunction("ShouldShowAdventureEvent_Intro", null, static (_, _) => Instance.OrNull()?.ShouldShowIntro() == true);

    public void PlayAdventureMusic() =>
        GameSounds.OverrideMusic(CurrentAdventurePath?.Data?.MusicID is { Length: > 0 } own ? own : kDEFAULT_MUSIC_ID, kDEFAULT_MUSIC_DELAY);

    /// <summary>Once for each event, and again when he hasn't been there for a while.</summary>
    public bool ShouldShowIntro()
    {
        if (!IsDLCReady || !InActiveState || !IsFullFeatureEligible || HasCompletedAllPaths || IsMainDialogQueued) return false;
        var pause = (int)JXProtoDatabase.GetSetting("choose_adventure_intro_dialog_cooldown") * (long)JXTime.SECONDS_IN_A_HOUR;
        return SeenDialogINTRO == 0 || (pause > 0 && new Rest(SeenDialogINTRO + pause, pause).IsOver(Now));
    }

    public static void OpenExpiredDialog()
    {
        if (JXUIManager.Instance.OrNull() is not { } screens || screens.IsDialogOpenOrQueued(nameof(AdventureExpiredViewModelDialog), true)) return;
        if (InRegion || !screens.AnyOpenDialogs()) Dialogs.Open(new AdventureExpiredViewModelDialog());
        else Dialogs.Queue(new AdventureExpiredViewModelDialog());
    }

    /// <summary>He hears of it when it is his turn. Who never set out has no end to hear of.</summary>
    public void OfferEnd()
    {
        if (HasSetOut) ByItself.OfferEnd($"adventure_end_{EndTime}", OpenExpiredDialog, () => InExpiredState, GivenAtTheEnd.Count > 0);
        else FinalizeEvent();
    }

    public static void OpenCompletedDialog() => Dialogs.OpenOnce(new AdventureEventCompleteEventViewModelDialog());

    /// <summary>What the next level asks for.</summary>
    public void OpenPreLevelDialog()
    {
        if (!OnlineCheckAndOfflineConsequences())
        {
            RaiseCloseManagerDialog();
            return;
        }

        if (CurrentAdventurePath?.GetCurrentLevel() is not { } level) return;
        ModeDialogs.WithContent(this, DlcGameStateFactory.BuildDlcGameStateForLevel(level.levelNum), () =>
        {
            if (LevelNodesBarState.BuildRackDef(level) == null) LevelNotice.ShowCannotBeLoaded();
            else if (JXUIManager.Instance.OrNull()?.IsDialogOpen<AdventureEventPreLevelDialog>() == false) StartRoutine(Offer(level));
        });
    }

    /// <summary>True when it is a new one.</summary>
    public bool UpdateFtueSteps(FTUESteps step)
    {
        var isNew = FTUEAnimStep != step;
        (FTUEAnimStep, SeenDialogFTUE) = (step, step == FTUESteps.FTUE_COMPLETED);
        return isNew;
    }

    private void LoadOrDownloadDLC(Action whenReady) =>
        ModeDialogs.WithContent(this,
            DlcGameStateFactory.BuildAdevntureEventDlcGameState(CurrentAdventurePath?.GetCurrentLevel()?.levelNum ?? 0),
            whenReady);

    /// <summary>When the level begins, the doors close over the hill.</summary>
    private IEnumerator Offer(ProtoArcadeLevel level)
    {
        var plays = Dialogs.Open(new AdventureEventPreLevelDialog(level));
        yield return plays;
        if (!plays.Value) yield break;
        if (OnlineCheckAndOfflineConsequences()) TryStartCurrentLevel(true);
        else RaiseCloseManagerDialog();
    }

    private void OfferIntro()
    {
        if (IsWorthIt()) ByItself.Invite(IntroId, ShowIntroDialog, IsWorthIt);

        bool IsWorthIt() => ShouldShowIntro() && EventsAtHome.IsOffered(this);
    }
}
