using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The map's menu leads to events, too.</summary>
public class EventsOnMapTests : GameTest
{
    /// <summary>Else the first sheet closes, and that is all.</summary>
    [Theory]
    [InlineData(24, typeof(RorevUverEventManager), typeof(RorevUverJoinSquadDialog))]
    [InlineData(24, typeof(AdventureEventFeatureManager), typeof(AdventureEventViewModelDialog))]
    [InlineData(61, typeof(ZuzuvevedezUrizivFeatureManager), typeof(ZuzuvevedezUrizivTeamSelectionViewModel))]
    public void WhoWantsToGoOnIsLedOn(int level, Type feature, Type next)
    {
        JXEngineNotifications.UserBlobLoaded += static () =>
        {
            foreach (var (setting, value) in ((string, string)[])[
                ("choose_adventure_start_time", $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 100}"), ("choose_adventure_duration", "86400"),
                ("choco_champs_experiment_enabled", "1")])
                JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(setting)!.stringValue = value;
        };
        StartGame();
        for (var won = 1; won <= 24; won++) GameProgressManager.Instance!.AddLevelData(DevLoadingManager.GetLevelFromName($"{won}"), 100, 1);
        if (level > 24) GameProgressManager.Instance!.DebugUnlockLevelsUpTo(level);
        ArriveHome();
        SquadsManager.Instance!.RefreshGuildIdForced();
        Until(static () => SquadsManager.Instance!.PlayerGuildId == 0);
        EventSteps.Begin("GummyRush001");
        Until(() => EventsAtHome.All.Any(IsIt));
        GoToMap();
        EventsAtHome.All.First(IsIt).OpenFromHome();
        Until(static () => Find("Start") is { IsActiveInScene: true } start && start.GetAbove<JXDialog>() is { IsOpenComplete: true });
        Host.Run(60);
        Click("Start");
        Until(() => JXUIManager.Instance!.GetOpenDialogs().Any(dialog => dialog.Object.Components.Any(part => part.GetType() == next)));

        bool IsIt(IEventAtHome one) => one.GetType() == feature;
    }

    /// <summary>Whichever sheet says it.</summary>
    [Fact]
    public void APlayLeadsToTheLevels()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(17);
        ArriveHome();
        GoToMap();
        var (states, screens) = (JXGameStateManager.Instance!, JXUIManager.Instance!);
        List<string> leading = [], dead = [];
        foreach (var name in EveryDialogTests.All.Select(static row => row.Data).Except([nameof(SocketDialog)])) // it knows nothing without its spot
        {
            var sheet = DialogTemplates.Open(name);
            Host.Run(30);
            if (sheet.OrNull()?.AllBelow<Button>()
                .Find(static button => button.Object.AllBelow<Label>().Exists(static label => label.Text == NextLevel.PlayText)) is { } play)
            {
                play.Click();
                (Host.RunUntil(() => states.CurrentState is LevelNodesBarState, 120) ? leading : dead).Add(name);
            }

            screens.ForceCloseAllDialogs();
            while (states.CurrentState is { } state and not MapState) states.PopGameState(state);
            Host.Run(20);
        }

        Assert.Empty(dead);
        Assert.NotEmpty(leading);
    }

    private static void GoToMap()
    {
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => TransitionManager.Instance is { IsMapState: true } transitions && !transitions.IsALoadingScreenActive() && !Journeys.IsUnderWay);
        Host.Run(120);
        JXUIManager.Instance!.ForceCloseAllDialogs();
        Host.Run(60);
    }
}
