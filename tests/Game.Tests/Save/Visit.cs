using CoreRack;
using Stage;

namespace Tests;

/// <summary>Someone plays the whole game without a window, from its title to the end of a level that a single move decides.</summary>
internal sealed class Visit
{
    private const string Board =
        "row = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nnew = rbyg\nlumaraLevel = false\nstar = 60\nstar = 90000\nstar = 99999\nrandomseed = 7\nlose = Moves 1\nwin = Score ";

    private const string Helper = "powerup_crossbeam";

    private readonly HeadlessHost _host = new();

    public static string Totals => $"level {GameProgressManager.Instance!.GetLastUnlockedLevelNum()}, {InventoryHelper.Currency!.GetCount("stars")} stars, "
        + $"{InventoryHelper.GetHardCurrencyOwned()} gold, {GameLivesManager.Instance!.GetLivesCount()} lives";

    public static string TotalsWithHelper => $"{Totals}, {GamePowerupManager.Instance!.GetPowerupCount(Helper)} helper";

    public void PlayUntil(string moment)
    {
        if (moment is "started" or "standing")
        {
            StartLevelWithHelper();
            if (moment == "started") Await(static () => GameSession.Instance.Exists(), moment);
            else AwaitBoard();
            return;
        }

        EnterLevel(moment != "lost");
        if (moment == "begun") return;
        Move();
        if (moment == "lost") Press("DesperateBuyDialog(Clone)/Sheet/Column/Stop");
        Await(moment switch
        {
            "decided" => static () => GameSession.Rack!.HasPingedGameOver,
            "banner" => static () => GameFlow.Instance is { FlowState: GameFlow.GameFlowState.GameOver },
            "won" => static () => World.Get<PostLevelWinDialog>().Exists(),
            "paid" => static () => World.Get<PostLevelWinDialog>().Exists() && !PendingLevelRewards.Instance!.HasRewardsToGrant,
            "lost" => static () => World.Get<PostLevelOutOfMovesDialog>().Exists(),
            _ => throw new ArgumentException(moment),
        }, moment);
    }

    /// <summary>Until the board of the first level stands.</summary>
    private void EnterLevel(bool canWin)
    {
        ChooseLevel();
        GameTuningManager.Instance!.SetLevel("level_001", $"{Board}{(canWin ? 60 : 100000)}"); // the title has loaded the game's own
        Press("PreLevelDialog/Sheet/Column/Ways/Play");
        AwaitBoard();
    }

    /// <summary>As somebody who has played before: the first time, the first level begins without being chosen.</summary>
    public void ChooseLevel()
    {
        GameProgressManager.Instance!.TotalLevelsPlayed = 1;
        Press("Accept");
        Await(static () => World.Get<MainMenuHudController>() is { PlayButton.IsActiveInScene: true }, "The title's content");
    }

    public void StartLevelWithHelper()
    {
        GamePowerupManager.Instance!.AwardPowerup(Helper, 1);
        ChooseLevel();
        Await(static () => World.Get<PreLevelDialog>() is { Level: not null }, "The dialog before the level");
        PrelevelPowerupManager.Instance!.ActivatedPrelevelPowerupIds.Add(Helper);
        Press("PreLevelDialog/Sheet/Column/Ways/Play");
    }

    public void AwaitBoard() => Await(static () => GameSession.RackView.OrNull()?.CanMove == true, "The board");

    /// <summary>The one move that decides the level.</summary>
    public static void Move()
    {
        var rack = GameSession.Rack!;
        var analysis = new RackAnalyze(GameSession.Rack!);
        analysis.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        foreach (var cell in analysis.PotentialMoves!.Find(static move => move._motion.Count == 2)!._motion) rack.InputTouch((int)cell.X, (int)cell.Y);
        rack.InputAccept();
    }

    public void Press(string path)
    {
        Button? button = null;
        Await(
            () => (button = World.All<Button>().Find(button => button.IsUsable && PathOf(button.Object).EndsWith(path, StringComparison.Ordinal))) != null,
            path);
        button!.Click();
    }

    public void Await(Func<bool> condition, string what)
    {
        if (!_host.RunUntil(condition))
            throw new TimeoutException(
                $"{what} didn't come. There are: {string.Join(", ", World.All<Button>().Select(static button => PathOf(button.Object)))}");
    }

    private static string PathOf(SceneObject thing) => thing.Parent == null ? thing.Name : $"{PathOf(thing.Parent)}/{thing.Name}";
}
