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

    /// <summary>Each game stands on it in its turn.</summary>
    private readonly SceneObject _place = new("Session");
    private bool _hasEnded;
    private int _movesLeft;

    /// <summary>A move that was only tried has no end.</summary>
    private bool _neverRests;
    private StatsWatch? _watch;

    /// <summary>One for each move of the last decision, and the one that was made.</summary>
    private readonly List<int> _weights = [];
    private int _picked;

    /// <summary>The cells that the finger touches.</summary>
    private readonly List<int> _way = [];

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
        _simulator.Decision = DescribeDecision;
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
        TesselSimulator.AIMode.Patterns => new MovesPatterns(),
        _ => new MovesB(),
    };

    public SimulatedGame Play(ProtoArcadeLevel level, int seed)
    {
        using var watch = _watch = Stats == null ? null : new StatsWatch(Stats);
        Begin(level, seed);
        _hasEnded = false;
        (_movesLeft, _neverRests) = (0, false);
        _goals = _isCareful ? new GoalSight(GameSession.Rack!) : null;
        _moveWeights ??= new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic);
        GameSession.Rack!.GamePing += OnGamePing;
        RackNotifications.Shown.EndOfGame += OnEndOfGame;
        var steps = 0;
        var error = "";
        var (counted, refusals) = (-1, 0);
        for (var waited = 0; !_hasEnded; steps++, waited++)
        {
            if (IsReadyToMove() && Choose())
            {
                refusals = GameSession.Rack.MoveCount == counted ? refusals + 1 : 0;
                counted = GameSession.Rack.MoveCount;
                if (refusals == MostRefusals) error = $"the move {_analysis!.MakeMove(_picked)} does nothing";
                else if (_simulator.MovesPlayed >= MostMoves) error = $"{StillPlaying} {MostMoves} moves";
                Make(_analysis!.Moves, _picked);
                waited = 0;
            }

            if (_neverRests || waited > StepsUntilStuck || steps % StepsOfWatch == 0 && IsStuck())
                error = "the board doesn't come to rest: " + string.Join(", ", GameSession.Rack.ActionManager.activeActions);
            if (error != "") break;
            if (World.IsAtRest) RackRoutines.StepAlone(); // most steps: nobody sees the stage
            else World.Tick();
        }

        _simulator.fixer!.OnLevelComplete();
        var rack = GameSession.Rack;
        var missing = rack.WinLose.IsWin
            ? []
            : rack.WinLose.WinConditions.Where((_, index) => rack.WinLose.GetProgress(index) < 1)
                .Select(static goal => $"{goal._condition}")
                .DefaultIfEmpty("the next board");
        var game = new SimulatedGame(
            new SimulatorSeedData(rack, error != ""), _movesLeft, (int)rack._score.Stars, (int)(steps * LongStep), string.Join(", ", missing),
            MissingPercent(rack.WinLose), error);
        Stats?.CloseGame(rack, game);
        RackNotifications.Shown.EndOfGame -= OnEndOfGame;
        End();
        GameSession.Release(rack.RackDef);
        return game;
    }

    private static int MissingPercent(RackWinLose state) =>
        state.IsWin || state.WinConditions.Count == 0
            ? 0
            : (int)MathF.Round(state.WinConditions.Select((_, index) => 1 - Math.Clamp(state.GetProgress(index), 0, 1)).Average() * 100);

    /// <summary>The board of the level, before the first move.</summary>
    public void Begin(ProtoArcadeLevel level, int seed)
    {
        (_simulator.CurrentGameSeed, _simulator.MovesPlayed) = (seed, 0);
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Loading;
        var session = _place.Add<GameSession>();
        var parameters = new LevelLoadParameters();
        parameters.SetLevel(level, seed);
        session.CreateRackForLevel(parameters);
        RackNotifications.Shown.RaiseRackLoaded();
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Waiting;
    }

    public void End()
    {
        _place.Empty();
        World.Tick();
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
        var analysis = new RackAnalyze(GameSession.Rack!);
        analysis.FindAllPotentialMovesOnRack(0, GameSession.Rack!.RackDef.CurrentPanel);
        if (analysis.PickBestMove(0, new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic)) is not { } best) return null;
        var moves = analysis.PotentialMoves!;
        chooser.SetupMoves(moves);
        var weights = chooser.GetWeights();
        return new SimulatorMoveSet(moves) { Calculator = chooser, HintBestMove = best, Weights = weights, PickedMove = moves[weights.IndexOf(weights.Max())] };
    }

    /// <summary>False when there is nothing to choose from.</summary>
    private bool Choose()
    {
        if (GameSession.Rack!.CurrentPanel is not { } panel) return false;
        // Who tries moves out makes the panel look for others meanwhile.
        _analysis = _chooser is MovesBase { TakesPredictions: true } ? panel.Analysis : new RackAnalyze(GameSession.Rack);
        _analysis.FindAllPotentialMovesOnRack(0, panel.Index);
        var moves = _analysis.Moves;
        if (moves.Count == 0) return false;
        _analysis.ScoreMoves(_moveWeights!);
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Thinking;
        WeighMoves(moves);
        if (_neverRests) return false;
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.ReadyToMove;
        _goals?.Look(_analysis.Unusual);
        _picked = 0;
        for (var i = 0; i < moves.Count; i++)
        {
            if (_goals != null) _weights[i] += _goals.Rate(moves.GetCells(moves[i]));
            if (_weights[i] > _weights[_picked]) _picked = i;
        }

        return true;
    }

    private void WeighMoves(FoundMoves moves)
    {
        _weights.Clear();
        if (_chooser is MovesBase { TakesPredictions: true })
        {
            for (var i = 0; i < moves.Count; i++) _weights.Add((int)moves[i].Score);
            return;
        }

        _chooser.SetupMoves(_analysis!.PotentialMoves!);
        var thinking = _simulator.StartRoutine(_chooser.CalculateWeightsCoroutine());
        for (var left = StepsUntilStuck * moves.Count; !thinking.IsDone && !_neverRests; left--)
        {
            World.Tick();
            _neverRests = left == 0;
        }

        thinking.Stop();
        _weights.AddRange(_chooser.GetWeights());
    }

    /// <summary>The last decision, for who wants to look at it.</summary>
    private SimulatorMoveSet? DescribeDecision()
    {
        if (_analysis?.PotentialMoves is not { Count: > 0 } moves) return null;
        return new SimulatorMoveSet(moves)
        {
            Calculator = _chooser,
            HintBestMove = moves.MaxBy(static move => move._predictiveScore),
            Weights = [.. _weights],
            PickedMove = moves[_picked],
            PickedMoveV2 = (_chooser as MovesPatterns)?.Best
        };
    }

    private void Make(FoundMoves moves, int index)
    {
        var rack = GameSession.Rack!;
        _simulator.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Moving;
        _way.Clear();
        if (moves[index].Type == AnalyzePotentialMoveInfo.MoveType.Swap) _way.AddRange([moves[index].From, moves[index].To]);
        else if (rack.isDragOnlyLevel()) _way.AddRange(_analysis!.DrawOn(_analysis.MakeMove(index)._motion).Select(rack.PieceManager.GetIndexFromPosition));
        else
        {
            foreach (var cell in moves.GetCells(moves[index])) _way.Add(cell);
            if (_goals?.FindPartner(moves.GetCells(moves[index])) is >= 0 and var partner) _way.Add(partner);
        }

        if (_way.Count == 2) _watch?.CountCombination(rack.PieceManager.GetPiece(_way[0]), rack.PieceManager.GetPiece(_way[1]));
        // A piece can be pushed into a gap, but the finger must start on the piece.
        if (rack.PieceManager.GetPiece(_way[0]) == null) _way.Reverse();
        foreach (var cell in _way) rack.InputTouch(cell & rack.Dimension.kXMask, cell >> rack.Dimension.kColumnSizeShift);
        rack.InputAccept();
        _simulator.MovesPlayed++;
    }
}
