using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// The sheets of a level, and those to which they lead: each button is pressed from the same moment on, by somebody who has neither gold nor a life.
/// </summary>
public class PressedAfterLevelTests : PressTest
{
    private const int MostSteps = 3;

    /// <summary>They are looked at elsewhere, or lead out of the game.</summary>
    private static readonly Type[] _others =
        [typeof(PlayerProfileRichView), typeof(IAPStoreViewModel), typeof(TestShopDialog), typeof(TestClipDialog), typeof(WebViewDialog)];

    private static SceneObject? Top => JXUIManager.Instance!.GetOpenDialogs() is [.., var top] ? top.Object : null;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhateverCanBePressedLeadsSomewhere(bool isOnMap)
    {
        GoHome(12, "socketZone_02");
        JXQuestManager.Instance!.CompleteAllQuests();
        HashSet<string> known = [];
        List<string> table = [], dead = [];
        var ways = new Queue<string[]>([["pause"], ["lose"], ["win"]]);
        while (ways.TryDequeue(out var way))
            for (var i = 0; ; i++)
            {
                Begin(way[0], isOnMap);
                foreach (var step in way[1..])
                {
                    Until(() => Pressable().Exists(one => one.Button.Name == step));
                    Press(Pressable().Find(one => one.Button.Name == step).Button);
                }

                var (buttons, before) = (Pressable(), Seen());
                if ((i == 0 && !known.Add(Top!.Name)) || i >= buttons.Count) break;
                var (name, sheet) = (buttons[i].Button.Name, Top!.Name);
                Press(buttons[i].Button);
                var after = string.Join(", ", JXUIManager.Instance!.GetOpenDialogs().Select(static one => one.Object.Name));
                table.Add($"{string.Join(" > ", way)}, {sheet}: {name}: {JXGameStateManager.Instance!.CurrentState}: {after}");
                if (Seen() == before || !CanGoOn) dead.Add(table[^1]);
                if (way.Length < MostSteps
                    && TransitionManager.Instance!.IsGameState
                    && Top is { } next
                    && next.Name != sheet
                    && !_others.Any(type => next.Components.Any(type.IsInstanceOfType)))
                    ways.Enqueue([.. way, name]);
            }

        Artifacts.Write($"pressed-after-level-{(isOnMap ? "map" : "home")}.md", table);
        Assert.Empty(dead);
    }

    /// <summary>A click anywhere else goes on, and so does the sheet by itself.</summary>
    [Fact]
    public void WhoLooksAtSomebodyInTheRankingComesBackToHisWin()
    {
        GoHome(12, "socketZone_02");
        Begin("win", false);
        Click("Own");
        Host.Run(20 * 60); // longer than it takes to go on by itself
        Assert.IsType<PlayerProfileRichView>(Top!.Get<PlayerProfileRichView>());
        JXUIManager.Instance!.CloseDialog(Top);
        Host.Run(60);
        Assert.True(Top.OrNull()?.Get<PostLevelWinDialog>() is { IsOpen: true });
    }

    [Fact]
    public void WhoHasHurriedTheHarvestStillSeesWhatItBrought()
    {
        GoHome(12, "socketZone_02");
        Begin("win", false, 30);
        ClickBeside();
        Assert.True(Top.OrNull()?.Get<PostLevelWinDialog>() is { IsOpen: true });
        ClickBeside();
        Assert.False(Top.OrNull()?.Get<PostLevelWinDialog>() is { IsOpen: true });

        static void ClickBeside()
        {
            Input.Report(new(InputEventKind.Press, 0, new(Screen.Width / 2f, 4)));
            Host.Run(2);
            Input.Report(new(InputEventKind.Release, 0, new(Screen.Width / 2f, 4)));
            Host.Run(150);
        }
    }

    [Fact]
    public void WhoReadsWhoElseHasPlayedIsNotSentOn()
    {
        GoHome(12, "socketZone_02");
        Begin("win", false);
        var list = Top!.Find("Ranking")!.Child("Panel")!;
        Host.Run(300);
        Look(list);
        Host.Run(20 * 60); // longer than it takes to go on by itself
        Assert.True(Top.OrNull()?.Get<PostLevelWinDialog>() is { IsOpen: true });
        Look(Top.Find("Next")!);
        Until(static () => !World.Get<PostLevelWinDialog>().Exists());

        static void Look(SceneObject thing)
        {
            var place = Camera.Of(thing.Layer)!.WorldToScreen(thing.Position);
            Input.Report(new(InputEventKind.Move, 0, new(place.X, place.Y)));
        }
    }

    /// <summary>Else the helper that he couldn't pay for is offered again over the terms.</summary>
    [Fact]
    public void WhoTakesTheMembershipOnTheWayReadsItsTermsFirst()
    {
        GoHome(12, "socketZone_02");
        JXQuestManager.Instance!.CompleteAllQuests();
        Begin("lose", false);
        foreach (var name in (string[])["Stop", "powerup_crossbeam", "Button", "Subscribe"])
        {
            JXUIManager.Instance!.CloseDialogByType<PrelevelPowerupIntroDialog>(); // it comes before the helpers for the first time
            Until(() => Pressable().Exists(one => one.Button.Name == name));
            Press(Pressable().Find(one => one.Button.Name == name).Button);
        }

        Assert.True(Top.OrNull()?.Get<JXGenericMultifunctionDialog>().Exists());
    }

    /// <summary>Something can be pressed, or the board can be played.</summary>
    private static bool CanGoOn =>
        Top.Exists()
            ? Pressable().Count > 0 || Top.Get<TestClipDialog>().Exists()
            : GameSession.RackView.OrNull() is { CanMove: true }
                || JXUIManager.Instance!.CurrentHud.OrNull()?.AllBelow<Button>().Exists(static one => one.IsUsable) == true;

    private static void Press(SceneObject button)
    {
        Click(button);
        Settle();
    }

    private static void Settle()
    {
        Host.Run(90);
        Until(static () => !Journeys.IsUnderWay && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(90);
    }

    /// <summary>A level that has come so far, whatever was there before.</summary>
    private static void Begin(string how, bool isOnMap, int ticks = 180)
    {
        var transitions = TransitionManager.Instance!;
        while (transitions.IsGameState || (isOnMap ? !transitions.IsMapState : !transitions.IsRoomState))
        {
            if (isOnMap) transitions.TransitionToMap();
            else transitions.TransitionToRoom();
            Settle();
        }

        JXUIManager.Instance!.ForceCloseAllDialogs();
        while (JXGameStateManager.Instance!.CurrentState is { } state and not (RoomState or MapState)) JXGameStateManager.Instance.PopGameState(state);
        ByItself.Take();
        Host.Run(30);
        JXInventoryManager.Instance!.ResetInventory(JXInventoryManager.CurrencyInventoryName);
        while (GameLivesManager.Instance!.CanUseLife()) GameLivesManager.Instance.LoseLife();
        LevelNodesBarState.LoadGameLevel(DevLoadingManager.GetLevelFromName("12")!, null);
        UntilPlayable();
        Host.Run(30);
        if (how == "win") GameSession.Rack!.WinLose.DevForceWin();
        else if (how == "lose") GameSession.Rack!.WinLose.DevForceLose();
        else GameSession.GetGameHudControl()!.PauseLevel();
        Until(static () => Top?.Get<JXDialog>() is { IsOpenComplete: true });
        Host.Run(how == "win" ? ticks : 60);
    }
}
