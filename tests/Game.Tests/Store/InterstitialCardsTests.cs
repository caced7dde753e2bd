using Orvane.Qkit.Services.Common;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Cards that come by themselves, in a game without a window: one at a time, and only when nothing else is going on.</summary>
public class InterstitialCardsTests : GameTest
{
    private readonly FixedTime _clock = new();

    public InterstitialCardsTests() => WallClock.Provider = _clock;

    private static bool HasCard => World.Get<StarterPackDialog>().Exists();

    /// <summary>Each pack comes once, and the lasting one doesn't come again.</summary>
    [Fact]
    public void TheStarterPackComesAfterALevelOnceInItsTime()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(15);
        GoHome();
        SkipLessons();
        foreach (var (days, isNew) in ((double, bool)[])[(0, true), (.5, false), (2, false), (1, true), (1, false), (3, true), (30, false)])
        {
            _clock.Now += TimeSpan.FromDays(days);
            KeepTasksClosed();
            HavePlayed();
            InterstitialManager.Instance!.ShowInterstitials(InterstitialManager.SurfacingPoint.GameLoaded, null);
            Assert.False(HasCard); // nobody comes home to a shop
            InterstitialManager.Instance.ShowInterstitials(InterstitialManager.SurfacingPoint.AfterLevelAttempt, null);
            Assert.Equal((days, isNew), (days, HasCard));
            if (!isNew) continue;
            Answer<StarterPackDialog>("Close");
            Until(static () => !InterstitialManager.Instance!.InterstitialsActive);
        }
    }

    /// <summary>Ten minutes of quiet, also for a card that would be new.</summary>
    [Fact]
    public void AfterOneCardTheOthersRest()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(15);
        GoHome();
        SkipLessons();
        foreach (var (minutes, comes) in ((int, bool)[])[(0, true), (9, false), (2, true)])
        {
            _clock.Now += TimeSpan.FromMinutes(minutes);
            KeepTasksClosed();
            HavePlayed();
            StarterPackHelper.GetStarterPackInterstitialCard()!.lastSentTime = 0; // as if it were another pack
            InterstitialManager.Instance!.SetQualifyinginterstitial(InterstitialManager.SurfacingPoint.AfterLevelAttempt);
            Assert.Equal((minutes, comes), (minutes, InterstitialManager.Instance.DidQualify(InterstitialType.StarterPack)));
            // After one with a card comes one without.
            for (var levels = 0; levels < 2 && !HasCard; levels++) InterstitialManager.Instance!.OnPostLevelDialogClosed(null!);
            Assert.Equal((minutes, comes), (minutes, HasCard));
            if (!comes) continue;
            Answer<StarterPackDialog>("Close");
            Until(static () => !InterstitialManager.Instance!.InterstitialsActive);
        }
    }

    /// <summary>Cards of the events, for whoever writes them into the data.</summary>
    [Fact]
    public void EventsCanHaveCards()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(30);
        KeepTasksClosed();
        GoHome();
        SkipLessons();
        Until(static () => GoldenTicketManager.Instance!.ActiveTimeframe != null);
        foreach (var (kind, sheet) in ((InterstitialType, Type)[])
        [
            (InterstitialType.GTv2_Intro, typeof(GoldenTicketMOTDDialog)), (InterstitialType.GT_NewDeco, typeof(GoldenTicketGenericDialog)),
            (InterstitialType.AdventureEvent_Intro, typeof(AdventureEventIntroViewModelDialog)),
        ])
        {
            JXUIManager.Instance!.ForceCloseAllDialogs();
            Host.Run(60);
            InterstitialManager.ShowInterstitialDialog(kind, InterstitialManager.SurfacingPoint.Map);
            Until(() => JXUIManager.Instance!.IsDialogOpenOrQueued(sheet.Name, false), what: sheet.Name);
        }
    }

    /// <summary>He is asked once, when he knows what for, and what he says is the switch in the settings. What a host gives for a yes is his at once.</summary>
    [Theory]
    [InlineData(PushNotifDialog.Answer.Yes, true)]
    [InlineData(PushNotifDialog.Answer.No, false)]
    public void WhoRunsOutOfLivesIsAskedWhetherToRemindHim(PushNotifDialog.Answer said, bool areWanted)
    {
        StartGame();
        Notices.Show = static _ => { };
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("pushNotif_SoftPrompt_incentive")!.stringValue = "5";
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Assert.False(NotificationManager.Instance!.Permissions.ShouldAttemptSoftPromptAfterLevel);
        while (GameLivesManager.Instance!.GetLivesCount() > 0) GameLivesManager.Instance.LoseLife();
        Assert.True(NotificationManager.Instance!.Permissions.ShouldAttemptSoftPromptAfterLevel);
        InterstitialManager.ShowInterstitialDialog(InterstitialType.PushNotifPermission, InterstitialManager.SurfacingPoint.AfterLevelAttempt);
        Until(static () => World.Get<PushNotifDialog>().Exists());
        Answer<PushNotifDialog>(said);
        Until(static () => OrvaneLocalNotifications.IsDecided);
        Assert.Equal(areWanted ? 5 : 0, InventoryHelper.GetHardCurrencyOwned() - gold);
        Assert.Equal((areWanted, false), (OrvaneLocalNotifications.AreWanted, NotificationManager.Instance!.Permissions.ShouldAttemptSoftPromptAfterLevel));
    }

    /// <summary>Every third win in a row is a good moment; nobody can come to who plays for himself.</summary>
    [Fact]
    public void WhoDoesWellAtAServerHearsHowOthersCanCome()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(20);
        var card = JXProtoDatabase.GetDataByTypeAndId<ProtoInterstitial>("Interstitial_NativeShare")!;
        List<bool> isAsked = [Win(), Win(), Win()];
        OrvaneServicesUrls.UseServer("https://match.example");
        for (var i = 0; i < 3; i++) isAsked.Add(Win());
        Assert.Equal([false, false, false, false, false, true], isAsked);
        InterstitialManager.ShowInterstitialDialog(card.interstitialType, InterstitialManager.SurfacingPoint.AfterLevelAttempt);
        Until(static () => World.Get<NativeShareDialog>().Exists());

        bool Win()
        {
            GameProgressManager.Instance!.Debug_AddConsecutiveWin();
            return card.CheckRequirements(InterstitialManager.SurfacingPoint.AfterLevelAttempt);
        }
    }

    /// <summary>Only where there is a page for it, and not again when he has been there.</summary>
    [Fact]
    public void AsksForAWordAboutTheGameUntilThereIsOne()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(35);
        KeepTasksClosed();
        GoHome();
        SkipLessons();
        var card = JXProtoDatabase.GetDataByTypeAndId<ProtoInterstitial>("Interstitial_RateThisGame")!;
        Assert.False(card.CheckRequirements(InterstitialManager.SurfacingPoint.GameLoaded));
        JXQRuntime.Load("""{"RateUsURLDesktop":"https://marzel.example"}""");
        JXPlugin.OpenAddress = static _ => { };
        Assert.True(card.CheckRequirements(InterstitialManager.SurfacingPoint.GameLoaded));
        InterstitialManager.ShowInterstitialDialog(card.interstitialType, InterstitialManager.SurfacingPoint.GameLoaded);
        Until(static () => World.Get<PreRateThisGameDialog>().Exists());
        Answer<PreRateThisGameDialog>(PreRateThisGameDialog.Answer.Bad);
        Until(static () => World.Get<FeedbackDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        World.Get<FeedbackDialog>()!.Object.GetBelow<TextInput>()!.Value = "More pears.\nFewer stones.";
        Click("Send");
        Until(static () =>
            World.Get<HelpLetterDialog>() is { } letters
                && letters.Object.AllBelow<Label>().Exists(static label => label.Text == "More pears.\nFewer stones."));
        JXUIManager.Instance!.ForceCloseAllDialogs();

        InterstitialManager.ShowInterstitialDialog(card.interstitialType, InterstitialManager.SurfacingPoint.GameLoaded);
        Until(static () => World.Get<PreRateThisGameDialog>().Exists());
        Answer<PreRateThisGameDialog>(PreRateThisGameDialog.Answer.Good);
        Until(static () => World.Get<RateThisGamePanel>().Exists());
        World.Get<RateThisGamePanel>()!.Object.Find("Rate")!.Get<Button>()!.Click();
        Until(static () => !World.Get<RateThisGamePanel>().Exists());
        Assert.False(card.CheckRequirements(InterstitialManager.SurfacingPoint.GameLoaded));
    }

    /// <summary>Whoever has something to show offers it, and the most important comes; the others have a badge until the next level is played.</summary>
    [Fact]
    public void OneSheetOpensByItselfBetweenTwoLevels()
    {
        StartGame();
        GoHome();
        SkipLessons();
        HavePlayed();
        List<string> shown = [];
        ByItself.Offer("later", () => shown.Add("later"), priority: DialogQueuePriority.CUSTOM);
        ByItself.Offer("found meanwhile", () => shown.Add("found meanwhile"), static () => false);
        ByItself.Offer("news", () => shown.Add("news"));
        Host.Run(900);
        Assert.Equal(["news"], shown);
        Assert.Equal((true, false, false), (ByItself.IsWaiting("later"), ByItself.IsWaiting("found meanwhile"), ByItself.IsWaiting("news")));
        HavePlayed();
        for (var way = 0; way < 300; way++) // on his way to a button
        {
            Input.Report(new(InputEventKind.Move, 0, new(400 + way, 300)));
            Host.Run(1);
        }

        Assert.Equal(["news"], shown);
        Host.Run(300);
        Assert.Equal(["news", "later"], shown);
    }

    /// <summary>Who has just read one offer isn't shown another on the same visit.</summary>
    [Fact]
    public void NoSecondOfferFollows()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(30);
        SkipLessons();
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("golden_tickets_ON_OFF")!.stringValue = "OFF"; // the fair invites, too
        SetOffered(true);
        GoHome();
        InterstitialManager.Instance!.ShowInterstitials(InterstitialManager.SurfacingPoint.AfterLevelAttempt, null);
        Until(static () => HasCard);
        Answer<StarterPackDialog>("Close");
        SetOffered(false);
        Host.Run(600);
        Assert.False(World.Get<SubscriptionDialog>().Exists());
        for (var visit = 0; visit < 9 && !World.Get<SubscriptionDialog>().Exists(); visit++) // others want to say something, too
        {
            JXUIManager.Instance!.ForceCloseAllDialogs();
            HavePlayed();
            GameNotifications.RaiseRoomScenesLoadCompletePost(); // he comes home once more
            Host.Run(300);
        }

        Assert.True(World.Get<SubscriptionDialog>().Exists());

        static void SetOffered(bool today)
        {
            var member = MarzelMatch.Subscription.SubscriptionManager.Instance!;
            member.RestoreFromBlobData(new JsonMap { ["sd"] = (int)(member.DayClock / JXTime.SECONDS_IN_A_DAY), ["hsid"] = today });
        }
    }

    /// <summary>Who leaves a lost level meets the card before he is back, also when he buys what it shows; who tries again meets none.</summary>
    [Fact]
    public void ACardComesOnTheWayOutOfALevelAndNotIntoOne()
    {
        StartGame();
        Until(static () => IAPPackageHelper.iapPackageInstance!.IsStoreAvailable());
        Click("Play");
        StartLevel(1);
        SkipLessons();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(15);
        var cards = 0;
        JXEngineNotifications.UIOpenDialog += dialog => cards += dialog.Get<StarterPackDialog>().Exists() ? 1 : 0;
        Lose("Replay", static () =>
        {
            Answer<PrelevelPowerupIntroDialog>("Close");
            Until(static () => !World.Get<PrelevelPowerupIntroDialog>().Exists());
        });
        UntilPlayable();
        Assert.Equal(0, cards);

        Lose("LevelSelect");
        Until(static () => HasCard);
        Assert.True(TransitionManager.Instance!.IsGameState);
        Until(static () => World.Get<StarterPackDialog>()!.Get<JXDialog>() is { IsOpenComplete: true });
        Click("Buy");
        Answer<TestShopDialog>(TestShopDialog.Buy);
        Until(static () => World.Get<IAPCompleteViewModel>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click(World.Get<IAPCompleteViewModel>()!.Object.AllBelow<Button>().Find(static button => button.IsDefault)!.Object);
        Until(static () => !TransitionManager.Instance!.IsGameState);
        Assert.Equal((1, false), (cards, World.Get<PostLevelOutOfMovesDialog>().Exists()));

        static void Lose(string answer, Action? before = null)
        {
            LoseLevel();
            Answer<DesperateBuyDialog>("QUIT");
            before?.Invoke();
            Answer<PostLevelOutOfMovesDialog>(answer);
        }
    }

    /// <summary>What was given meanwhile is shown at home, one thing at each arrival, and never over something else.</summary>
    [Fact]
    public void PresentsWaitUntilThePlayerIsAtHomeAndFree()
    {
        StartGame();
        var cards = InterstitialManager.Instance!;
        for (var i = 0; i < 2; i++) cards.QueueRewardInterstitial(new List<GameReward> { GameReward.Create("Reward_Inv_Gold", "2", SourceType.Debug)! });
        Assert.False(World.Get<GenericGameGrantDialog>().Exists());
        GoHome();
        Until(static () => World.Get<GenericGameGrantDialog>().Exists());
        Answer<GenericGameGrantDialog>("Close");
        Host.Run(300);
        Assert.False(World.Get<GenericGameGrantDialog>().Exists());

        HavePlayed();
        GameNotifications.RaiseRoomScenesLoadCompletePost(); // right after one there is none
        Host.Run(120);
        Assert.False(World.Get<GenericGameGrantDialog>().Exists());

        var quit = ModalDialog.DoModal<QuitLevelDialog>()!;
        GameNotifications.RaiseRoomScenesLoadCompletePost();
        Host.Run(120);
        Assert.False(World.Get<GenericGameGrantDialog>().Exists());
        JXUIManager.Instance!.CloseDialog(quit.Object);
        Until(() => !quit.Exists());

        GameNotifications.RaiseRoomScenesLoadCompletePost();
        Until(static () => World.Get<GenericGameGrantDialog>().Exists());
    }

    [Fact]
    public void WhatIsGivenGoesBeforeWhatIsOffered()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(15);
        KeepTasksClosed();
        InterstitialManager.Instance!.QueueRewardInterstitial(new List<GameReward> { GameReward.Create("Reward_Inv_Gold", "2", SourceType.Debug)! });
        GoHome();
        Until(static () => HasCard || World.Get<GenericGameGrantDialog>().Exists());
        Assert.False(HasCard);
    }

    /// <summary>Who looks for gold in the store finds the clip of the day there, too.</summary>
    [Fact]
    public void TheStoreHasTheClipOfTheDay()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(30);
        KeepTasksClosed();
        GoHome();
        SkipLessons();
        Until(static () => GlobalHelper.IsInRoomState() && TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == false);
        var gold = InventoryHelper.GetHardCurrencyOwned();
        var store = JXUIManager.Instance!.OpenCustomDialog<IAPStoreViewModel>()!;
        Until(() => store.Get<JXDialog>() is { IsOpenComplete: true });
        store.OnTabChangeToHardCurrency();
        Until(() => store.Object.Find("WatchClip") is { IsActiveInScene: true });
        Host.Run(20); // the sheet makes room for it
        Click(store.Object.Find("WatchClip")!);
        Answer<WatchToEarnCongratsDialog>("OK");
        Assert.Equal(gold + 2, InventoryHelper.GetHardCurrencyOwned());
    }

    private static void GoHome()
    {
        var quests = JXQuestManager.Instance!;
        quests.CompleteQuestForStarSink(quests.GetQuest("FTUE_V1_LVL_INTRO_FACTORY")); // the first visit is long past
        TransitionManager.Instance!.TransitionToRoom();
    }

    private static void SkipLessons()
    {
        new SceneObject("Tutorial").Add<Tutorial>().SkipFTUE();
        Until(static () => !FTUEManager.AnyFTUEActive);
    }
}
