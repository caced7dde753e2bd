/// <summary>
/// Plays levels to their end without a person and without a window: it looks at the moves that there are, lets a chooser
/// weigh them, and makes the best one by touching the board.
/// </summary>
public sealed class LevelPlayer
{
    /// <summary>How the error of a game begins that had <see cref="MostMoves"/>.</summary>
    public const string StillPlaying = "not over after";

    private const float LongStep = 0.25f;

    /// <summary>Ten minutes of the board's time without a move to make.</summary>
    private const int StepsUntilStuck = 2400;

    /// <summary>How often the wall clock is looked at.</summary>
    private const int StepsOfWatch = 100;

    /// <summary>Moves in a row that the board has refused.</summary>
    private const int MostRefusals = 3;

    private readonly IMoves _chooser;
    private readonly bool _isCareful;
    private GoalSight? _goals;
    private RackAnalyze? _analysis;
    private RackAnalyze.MoveScoreWeights? _moveWeights;
    private readonly TesselSimulator _simulator;
    private bool _hasEnded;
    private int _movesLeft;
    private StatsWatch? _watch;

    /// <param name="isCareful">The player also looks at what lies on the ground.</param>
    public LevelPlayer(IMoves chooser, bool isCareful = false, SimulatorSettings? settings = null)
    {
        _chooser = chooser;
        _isCareful = isCareful;
        TesselSimulator.IsSimulating = true;
        TesselSimulator.DisableGraphics = true;
        StageClock.Step = StageClock.FixedDelta = LongStep;
        new SceneObject("Clock").Add<RackRoutines>();
        _simulator = new SceneObject(TesselSimulator.ObjectName).Add<TesselSimulator>(simulator => simulator.settings = settings);
        TesselSimulator.VerifyWinnable = settings is { reportMode: ReportMode.VERIFY_WINNABLE };
    }

    /// <summary>Where it counts what happens; none unless somebody wants to know.</summary>
    public TesselStats? Stats { get; init; }

    /// <summary>A game that isn't over by then is broken off.</summary>
    public int MostMoves { get; init; } = int.MaxValue;

    /// <summary>What a board needs of the rest of the game. The levels have still to be added.</summary>
    public static GameTuningManager WakeManagers()
    {
        GameProtoDatabase.AddPackagedFiles();
        new SceneObject("Data").Add<GameProtoDatabase>();
        var managers = new SceneObject("Managers");
        var levels = managers.Add<GameTuningManager>();
        JXGlobals.Register(managers);
        return levels;
    }

    public static IMoves ChooserFor(TesselSimulator.AIMode mode) => mode switch
    {
        TesselSimulator.AIMode.LookAhead => new MovesLookahead(),
        TesselSimulator.AIMode.Destructive => new MovesRandom(),
        TesselSimulator.AIMode.AdvancedDestructive => new MovesD(),
        _ => new MovesB(),
    };

    public SimulatedGame Play(ProtoArcadeLevel level, int seed)
    {
        using var watch = _watch = Stats == null ? null : new StatsWatch(Stats);
        var session = Begin(level, seed);
        _hasEnded = false;
        _movesLeft = 0;
        _goals = _isCareful ? new GoalSight(GameSession.Rack!) : null;
        _analysis = new RackAnalyze(GameSession.Rack!);
        _moveWeights = new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic);
        GameSession.Rack!.GamePing += OnGamePing;
        RackNotifications.Shown.EndOfGame += OnEndOfGame;
        var steps = 0;
        var error = "";
        var (counted, refusals) = (-1, 0);
        for (var waited = 0; !_hasEnded; steps++, waited++)
        {
            if (IsReadyToMove() && Choose() is { } move)
            {
                refusals = GameSession.Rack.MoveCount == counted ? refusals + 1 : 0;
                counted = GameSession.Rack.MoveCount;
                if (refusals == MostRefusals) error = $"the move {move} does nothing";
                else if (_simulator.MovesPlayed >= MostMoves) error = $"{StillPlaying} {MostMoves} moves";
                Make(move);
                waited = 0;
            }

            if (waited > StepsUntilStuck || steps % StepsOfWatch == 0 && IsStuck()) error = "the board doesn't come to rest: " + string.Join(", ", GameSession.Rack.ActionManager.activeActions);
            if (error != "") break;
            World.Tick();
        }

        _simulator.fixer!.OnLevelComplete();
        var rack = GameSession.Rack;
        var missing = rack.WinLose.IsWin ? [] : rack.WinLose.WinConditions.Where((_, index) => rack.WinLose.GetProgress(index) < 1).Select(static goal => $"{goal._condition}").DefaultIfEmpty("the next board");
        var game = new SimulatedGame(
            new SimulatorSeedData(rack, error != ""), _movesLeft, (int)rack._score.Stars, (int)(steps * LongStep), string.Join(", ", missing), MissingPercent(rack.WinLose), error);
        Stats?.CloseGame(rack, game);
        RackNotifications.Shown.EndOfGame -= OnEndOfGame;
        session.Object.Destroy();
        World.Tick();
        GameSession.Release(rack.RackDef);
        return game;
    }

    private static int MissingPercent(RackWinLose state) =>
        state.IsWin || state.WinConditions.Count == 0 ? 0 : (int)MathF.Round(state.WinConditions.Select((_, index) => 1 - Math.Clamp(state.GetProgress(index), 0, 1)).Average() * 100);

    /// <summary>The board of the level, before the first move.</summary>
    public GameSession Begin(ProtoArcadeLevel level, int seed)
    {
        (_simulator.CurrentGameSeed, _simulator.MovesPlayed) = (seed, 0);
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Loading;
        var session = new SceneObject("Session").Add<GameSession>();
        var parameters = new LevelLoadParameters();
        parameters.SetLevel(level, seed);
        session.CreateRackForLevel(parameters);
        RackNotifications.Shown.RaiseRackLoaded();
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Waiting;
        return session;
    }

    /// <summary>The bonus uses up the moves that are left, so they are counted before it.</summary>
    private void OnGamePing(object? sender, GamePingEventArgs ping)
    {
        if (ping.Type != GamePingType.GameOver) return;
        _movesLeft = Math.Max(0, GameSession.Rack!.WinLose.GetMovesRemaining());
        GameSession.Rack.ActionManager.QueueAction<RackActionGameOver>(null);
    }

    private void OnEndOfGame(bool isWon) => _hasEnded = true;

    /// <summary>Half a minute of real time has passed without a move.</summary>
    private bool IsStuck()
    {
        var watch = _simulator.fixer!;
        if (!watch.isTimeToCheckIn()) return false;
        if (watch.isSimulatorStuck()) return true;
        watch.snapShot = new SimulatorFixerSnapShot(GameSession.Rack!);
        watch.ResetTimeToCheckIn();
        return false;
    }

    private static bool IsReadyToMove() => GameSession.RackView!.CanMove && !GameSession.Rack!.RackIsBusy(0);

    /// <summary>Weighs the moves that there are, by a chooser that answers at once; null without any.</summary>
    public static SimulatorMoveSet? Think(MovesBase chooser)
    {
        if (ListMoves(new RackAnalyze(GameSession.Rack!), new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic)) is not { } set) return null;
        chooser.SetupMoves(set.AllMoves);
        set.SetCalculator(chooser);
        set.SetWeights(chooser.GetWeights());
        set.PickedMove = set.AllMoves[set.Weights.IndexOf(set.Weights.Max())];
        return set;
    }

    private static SimulatorMoveSet? ListMoves(RackAnalyze analysis, RackAnalyze.MoveScoreWeights weights)
    {
        analysis.FindAllPotentialMovesOnRack(0, GameSession.Rack!.RackDef.CurrentPanel);
        if (analysis.PotentialMoves is not { Count: > 0 } moves) return null;
        var best = analysis.PickBestMove(0, weights);
        return new SimulatorMoveSet(moves) { HintBestMove = best };
    }

    private AnalyzePotentialMoveInfo? Choose()
    {
        if (ListMoves(_analysis!, _moveWeights!) is not { } set) return null;
        var moves = set.AllMoves;
        set.SetCalculator(_chooser);
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Thinking;
        _chooser.SetupMoves(moves);
        for (var thinking = _simulator.StartRoutine(_chooser.CalculateWeightsCoroutine()); !thinking.IsDone;) World.Tick();
        set.SetWeights(_chooser.GetWeights());
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.ReadyToMove;
        _simulator.NextMove = set;
        _goals?.Look();
        for (var i = 0; i < moves.Count && _goals != null; i++) set.Weights[i] += _goals.Rate(moves[i]);
        return set.PickedMove = moves[set.Weights.IndexOf(set.Weights.Max())];
    }

    private void Make(AnalyzePotentialMoveInfo move)
    {
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Moving;
        if (move._motion.Count == 2) _watch?.CountCombination(GameSession.Rack!.GetPiece(move._motion[0]), GameSession.Rack.GetPiece(move._motion[1]));
        // A piece can be pushed into a gap, but the finger must start on the piece.
        var startsInGap = GameSession.Rack!.GetPiece(move._motion[0]) == null;
        foreach (var point in startsInGap ? Enumerable.Reverse(move._motion) : move._motion) GameSession.Rack.InputTouch((int)point.X, (int)point.Y);
        GameSession.Rack.InputAccept();
        _simulator.MovesPlayed++;
    }
}
