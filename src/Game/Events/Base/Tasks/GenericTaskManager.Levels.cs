/// <summary>What is done in a level.</summary>
public partial class GenericTaskManager
{
    private static Camera? ScreenCamera => UiCamera.Of(Layers.Index(UiRoot.LayerName))?.Camera;
    private static Vector3 Middle => ScreenCamera.OrNull() is { } screen ? screen.ViewportToWorld(new(.5f, .5f, 0)) with { Z = 0 } : Vector3.Zero;

    private void Listen(RackNotifications board)
    {
        board.StartLevel += OnStartLevel;
        board.RackLoaded += OnBoardStands;
        board.MovesBeforeHeroMode += OnMovesLeft;
        board.HeroModeActive += OnHeroMode;
        board.MarzelSurpriseCreated += OnSurpriseBox;
        board.OnEventTaffyShowerCreated += OnTaffyShower;
        board.OnEventCrossBeamCreated += OnCrossBeam;
        board.CommunityBadgeCollected += OnCommunityBadge;
        board.RackMatchType += OnMatch;
        board.ProcessRackPieceBucket += OnPiecesRemoved;
        board.LevelAttemptEnded += OnLevelEnded;
    }

    private void StopListening(RackNotifications board)
    {
        board.StartLevel -= OnStartLevel;
        board.RackLoaded -= OnBoardStands;
        board.MovesBeforeHeroMode -= OnMovesLeft;
        board.HeroModeActive -= OnHeroMode;
        board.MarzelSurpriseCreated -= OnSurpriseBox;
        board.OnEventTaffyShowerCreated -= OnTaffyShower;
        board.OnEventCrossBeamCreated -= OnCrossBeam;
        board.CommunityBadgeCollected -= OnCommunityBadge;
        board.RackMatchType -= OnMatch;
        board.ProcessRackPieceBucket -= OnPiecesRemoved;
        board.LevelAttemptEnded -= OnLevelEnded;
    }

    private static void OnSurpriseBox() => RaiseEventTaskDone(TaskTypes.use_surprise_box, 1);
    private static void OnTaffyShower() => RaiseEventTaskDone(TaskTypes.use_taffy_shower, 1);
    private static void OnCrossBeam() => RaiseEventTaskDone(TaskTypes.use_cross_beam, 1);

    private void OnStartLevel()
    {
        (_isInLevel, _hasBonusBegun, _hasBeatenMarzel) = (true, false, false);
        _toolsUsed.Clear();
    }

    /// <summary>It has cost what an attempt costs.</summary>
    private static void OnBoardStands() => RaiseEventTaskDone(TaskTypes.attempt_level, 1);

    private void OnHeroMode(bool active) => _hasBonusBegun |= active;

    private static void OnMovesLeft(int movesRemaining)
    {
        if (movesRemaining >= MovesOfAnEarlyWin) RaiseEventTaskDone(TaskTypes.win_with_moves_left, 1);
        RaiseEventTaskDone(TaskTypes.save_moves, movesRemaining);
    }

    private void OnCommunityBadge(int count)
    {
        if (_isInLevel) Add(TaskTypes.collect_community_badge, count);
    }

    private void OnToolUsed(string tool)
    {
        if (!_isInLevel) return;
        foreach (var (name, task, oncePerLevel) in _tools)
        {
            if (!tool.Contains(name, StringComparison.Ordinal)) continue;
            if (_toolsUsed.Add(oncePerLevel)) Add(oncePerLevel, 1);
            Add(task, 1);
        }

        if (!_progress.ContainsKey(TaskTypes.win_using_any_powerup)) Add(TaskTypes.win_using_any_powerup, 1);
    }

    private void OnMatch(RackEnums.MatchType match)
    {
        if (!_isInLevel) return;
        foreach (var (combo, tasks) in _combos)
            if (combo == match)
                foreach (var task in tasks) Add(task, 1);
    }

    private void OnPiecesRemoved(List<RackPiece> pieces)
    {
        if (_hasBonusBegun || !GameSession.RackView.Exists()) return;
        RackPiece? special = null, fruit = null;
        foreach (var piece in pieces)
        {
            if (piece.isPieceSeeker) Count(TaskTypes.collect_rocket);
            if (piece is RackPiecePrizedFruit { CurrentTriggerStage: RackPiecePrizedFruit.ETriggerStage.TS_Dorment })
                Count(TaskTypes.collect_bubble, TaskTypes.collect_bubble_nc);
            if (piece.HasSplitter || piece.IsPieceSMPlasmaCandy) Count(TaskTypes.collect_beam, TaskTypes.collect_beam_nc);
            if (piece.isPieceBarrel) Count(TaskTypes.collect_gobstopper);
            if (piece.isPiecePaintFruit) Count(TaskTypes.collect_colorsplash);
            if (!piece.isPieceFruitOnly) continue;
            fruit ??= piece;
            if (ColorOf(piece.FoodIndex) is var color and not TaskTypes.NA) _removed[color] = _removed.GetValueOrDefault(color) + 1;

            void Count(TaskTypes task, TaskTypes foundTask = TaskTypes.NA)
            {
                special = piece;
                _removed[task] = _removed.GetValueOrDefault(task) + 1;
                if (foundTask != TaskTypes.NA && piece.WasNonCrafted) _removed[foundTask] = _removed.GetValueOrDefault(foundTask) + 1;
            }
        }

        if (_removed.Count == 0) return;
        var place = PlaceOf((special ?? fruit)!);
        foreach (var (task, count) in _removed) Add(task, count, place);
        _removed.Clear();
    }

    /// <summary>Colours go by the letters that levels are written with.</summary>
    private static TaskTypes ColorOf(int foodIndex) => (char)('a' + foodIndex) switch
    {
        'r' => TaskTypes.collect_red,
        'b' => TaskTypes.collect_blue,
        'g' => TaskTypes.collect_green,
        'v' => TaskTypes.collect_purple,
        'y' => TaskTypes.collect_yellow,
        'o' => TaskTypes.collect_orange,
        _ => TaskTypes.NA,
    };

    /// <summary>Over the board, on the screen.</summary>
    private static Vector3 PlaceOf(RackPiece piece) =>
        ScreenCamera.OrNull() is { } screen && GameSession.RackView.OrNull()?.GameCamera.OrNull() is { } board && piece.fruit.OrNull() is { } fruit
            ? screen.ViewportToWorld(board.WorldToViewport(fruit.Object.Position)) with { Z = 0 } : Vector3.Zero;

    private void Add(TaskTypes task, int value) => Add(task, value, Middle);

    private void Add(TaskTypes task, int value, Vector3 place)
    {
        _progress[task] = _progress.GetValueOrDefault(task) + value;
        if (value > 0) RaiseEventSpawnToaster(task, value, place);
    }

    private void OnLevelEnded(LevelEnd end)
    {
        if (end.IsWon)
        {
            if (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(end.Level) == 1) RaiseEventTaskDone(TaskTypes.first_attempt_win, 1);
            var kind = DevLoadingManager.GetLevelFromName(end.Level)?.Kind;
            if (kind == AdventureLevels.Kind) RaiseEventTaskDone(TaskTypes.win_cyoa_level, 1);
            if (kind == TicketRushLevels.Kind) RaiseEventTaskDone(TaskTypes.win_gt_level, 1);
            foreach (var (task, value) in _progress.ToArray())
                if (value > 0) RaiseEventTaskDone(task, value);
            _isInLevel = false;
        }

        _progress.Clear();
    }
}
