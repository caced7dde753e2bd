/*
 * Queues and runs one action that removes a seeker or frees seekers and sends them to targets. The
 * static Queue methods each build an action for one mode and read what they need from the piece at
 * that moment. When the action runs, Setup fetches the rack's seeker manager and DoAction picks
 * the routine for the mode. The default mode goes through ExecuteCombo, which chooses a
 * combination by the partner piece or falls back to DoActionFlyToFruits. That one pairs seekers
 * with targets, takes the seeker off the board, launches the flights and waits for them.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// Sends seekers over the board, each to the piece where it helps most: from a seeker that goes off, from a torch that had
/// caught them, from a machine, or for the moves that are left after a win.
/// </summary>
public sealed partial class RackActionConsumeSeeker : RackActionBaseFruitUtil
{
    public enum SeekerMode
    {
        Default = 0,
        Hero = 1,
        Torch = 2,
        SpawnRocketSeeker = 3,
    }

    /// <summary>
    /// The least number that fly when a drag has claimed the seeker; a higher level overrules it.
    /// </summary>
    private const int SeekersOfADrag = 2;
    private const int SeekersOfTwoSeekers = 3;
    private const float ShrinkOfPartner = 0.3f;

    private readonly SeekerMode _seekerMode;
    private readonly RackPiece? _seekerPiece;
    /// <summary>
    /// Modes that set no type of their own, Hero and SpawnRocketSeeker, start with this one.
    /// </summary>
    private SeekerType _seekerType = SeekerType.RocketSeeker;
    private RackPieceTorch? _torchPiece;
    private RackPiece? _comboPiece;
    private RackPiece.ECombo _combo = RackPiece.ECombo.EC_None;
    private int _seekerFoodIndex;
    /// <summary>
    /// -1 means that there is no partner.
    /// </summary>
    private int _comboPieceFoodIndex = -1;
    private RackFeatureSeekers _seekerManager = null!;

    /// <summary>Seekers whose landing isn't over.</summary>
    private int _fruitFlyProcessingCount;

    /// <summary>What the seekers that start now carry along.</summary>
    private bool _applyPrizedFruit;
    private bool _applySplitter;
    private int _splitterFoodIndex = -1;
    private SplitterModifier.DirectionEnum _splitterDirectionToApply;
    private bool _isVerticalSeekerSplitter;

    /// <summary>
    /// The food index is copied here, so it doesn't depend on the piece later; without a seeker it
    /// is 0.
    /// </summary>
    private RackActionConsumeSeeker(SeekerMode mode, RackPiece? seeker) =>
        (_seekerMode, _seekerPiece, _seekerFoodIndex) = (mode, seeker, seeker?.FoodIndex ?? 0);

    /// <summary>The seekers that it has made.</summary>
    public int SpawnedCount { get; private set; }

    /// <summary>
    /// Combo and partner are read now, not when the action runs. A piece that isn't a
    /// RackPieceSeeker leaves _seekerPiece null, and ExecuteCombo then ends without a flight.
    /// </summary>
    public static RackActionConsumeSeeker? QueueAction(RackAction? parentAction, RackPiece piece, RackEnums.MatchType matchType, SeekerType seekerType) =>
        Queue(piece._rack, parentAction, new RackActionConsumeSeeker(SeekerMode.Default, piece as RackPieceSeeker)
        {
            _seekerType = seekerType,
            _combo = piece.Combo,
            _comboPiece = piece.ComboPiece,
            _comboPieceFoodIndex = piece.ComboPiece?.FoodIndex ?? -1,
        });

    public static RackActionConsumeSeeker? QueueActionTorchMode(RackAction? parentAction, RackPiece piece) =>
        Queue(
            piece._rack, parentAction,
            new RackActionConsumeSeeker(SeekerMode.Torch, null) { _torchPiece = piece as RackPieceTorch, _seekerType = SeekerType.ButterflySeeker });

    /// <summary>With a colour of -1 they all wear one at random. The pictures replace those of the seeker and its rocket.</summary>
    public static RackActionConsumeSeeker? QueueActionSpawnSeekerMode(
        RackAction? parentAction, RackPiece piece, int numOfSeekers, int foodIndex, Picture?[]? spriteOverrides) =>
        Queue(
            piece._rack, parentAction,
            new RackActionConsumeSeeker(
                SeekerMode.SpawnRocketSeeker, piece)
            { _numOfSeekersToSpawn = numOfSeekers, _spawnFoodIndex = foodIndex, _spriteOverrides = spriteOverrides });

    public static RackActionConsumeSeeker? HeroModeQueueAction(Rack rack, RackAction? parentAction, int seekerCap, int seekersLandedCount) =>
        Queue(
            rack, parentAction,
            new RackActionConsumeSeeker(SeekerMode.Hero, null) { _heroModeSeekersToSpawnCap = seekerCap, _heroModeTotalSeekersLanded = seekersLandedCount });

    /// <summary>A piece that can still be hit.</summary>
    public static bool IsValidTargetPiece(RackPiece? piece) =>
        piece is { WasTriggered: false, WasFinalCollectableValueTaken: false, isPieceSMBoost: false } && piece.IsThere;

    /// <summary>
    /// Setup takes SeekerManager as not null and relies on this check.
    /// </summary>
    public override bool CanBeExecuted() => rack.Exists() && rack.SeekerManager != null;

    private void ShowPop(Vector2 place)
    {
        if (_seekerType == SeekerType.RocketSeeker) rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_RocketExplode, place);
        else if (_seekerType == SeekerType.ButterflySeeker) rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Pop, place);
    }

    protected override void Setup()
    {
        _seekerManager = rack.SeekerManager!;
        base.Setup();
    }

    protected override IEnumerator DoAction()
    {
        rack.Notifications.RaiseSuperTriggered("seeker");
        // Only the chosen arm is evaluated, so _seekerPiece is needed just in SpawnRocketSeeker
        // mode, whose Queue method passes a piece.
        yield return _seekerMode switch
        {
            SeekerMode.Hero => ExecuteSeekerHeroMode(),
            SeekerMode.Torch => ExecuteSeekerTorchMode(),
            SeekerMode.SpawnRocketSeeker => SpawnSeekers(_numOfSeekersToSpawn, _seekerPiece!.Position, [_seekerPiece], _spawnFoodIndex),
            _ => ExecuteCombo(),
        };
        // Reached also when a routine stops early, since yield break ends only that inner routine.
        OnActionComplete();
    }

    private static RackActionConsumeSeeker? Queue(Rack rack, RackAction? parentAction, RackActionConsumeSeeker action) =>
        rack.Exists() ? rack.ActionManager.Queue(action, parentAction) : null;

    private IEnumerator ExecuteCombo()
    {
        if (_seekerPiece is not { } seeker) yield break;
        // A bomb shares the combination of the prized fruit. EC_None and any partner without an
        // arm give null, which leads to the plain flight below.
        var (type, combination) = _combo switch
        {
            RackPiece.ECombo.EC_Splitter => (RackEnums.MatchType.ComboSeekerToSplitter, DoSeekerAndSplitterCombo(seeker)),
            RackPiece.ECombo.EC_Barrel => (RackEnums.MatchType.ComboSeekerToBarrel, ExecuteSeekerToBarrelCombo(seeker)),
            RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb => (RackEnums.MatchType.ComboSeekerToPrizedFruit, DoSeekerAndPrizedFruitCombo(seeker)),
            RackPiece.ECombo.EC_Paint => (RackEnums.MatchType.ComboSeekerToPaint, ExecuteSeekerAndPaintCombo(seeker)),
            RackPiece.ECombo.EC_Seeker => (RackEnums.MatchType.ComboSeekerToSeeker, DoSeekerAndSeekerCombo(seeker)),
            _ => (RackEnums.MatchType.None, null),
        };
        if (combination == null)
        {
            // The larger of the two numbers counts: a dragged seeker of level 1 sends 2, a dragged
            // one of level 3 sends 3, and an undragged one of level 1 sends 1.
            yield return DoActionFlyToFruits(seeker.Position, Math.Max(seeker.ClaimedByDrag ? SeekersOfADrag : 1, seeker.Level));
            yield break;
        }

        // Match type, notification and statistics come before the combination is yielded, so they
        // are in place while it plays.
        rack.ShapeDelay.CurrentSuperMatchType = type;
        rack.Notifications.RaiseSeekerPieceSuperCombo();
        if (type == RackEnums.MatchType.ComboSeekerToSplitter) rack._rackStats.ButterflySplitterCombo++;
        else if (type == RackEnums.MatchType.ComboSeekerToPrizedFruit) rack._rackStats.ButterflyBubbleCombo++;
        else if (type == RackEnums.MatchType.ComboSeekerToSeeker) rack._rackStats.ButterflyButterflyCombo++;
        yield return combination;
    }

    /// <summary>The seeker leaves the board, and as many fly as were asked for.</summary>
    private IEnumerator DoActionFlyToFruits(Vector2 start, int count)
    {
        if (!rack.Exists() || !rack.PieceManager.Exists()) yield break;
        var seekers = CreateSeekersToSpawn(start, count);
        // Targets are chosen while the seeker is still on the board. Only seekers that got a
        // target are launched, so fewer may fly than were asked for.
        var targets = GetValidTargetPieces(seekers);
        if (targets.Count == 0) targets.Add((seekers[0], _seekerPiece!)); // nothing to hit: it comes down where it stood
        else foreach (var (_, target) in targets) PrepPieceForFlyTo(target);
        // Goal and ground are settled before the removal, because they are worked out from the
        // piece and its position.
        ProcessConsumeWinCondition(_seekerPiece);
        rack.PieceManager.RemoveAndDestroyPiece(_seekerPiece, "ConsumeSeeker - Seeker Piece");
        // A partner leaves too: it is counted like the seeker, but shrinks away instead of being
        // removed at once.
        if (_comboPiece != null && _combo != RackPiece.ECombo.EC_None)
        {
            // Switched off before the partner is consumed, so that a prized fruit doesn't also
            // explode by itself.
            if (_comboPiece is RackPiecePrizedFruit prized) prized.ExplosionDisabled = true;
            ProcessConsumeWinCondition(_comboPiece);
            var badges = new BadgeList(rack.Notifications);
            badges.Note(_comboPiece);
            badges.Collect();
            StartRoutine(ShrinkAndDestroyFruit(_comboPiece, ShrinkOfPartner, true, false));
        }

        // Set to the full number before the first launch, so that it includes seekers still
        // waiting for their delay.
        _fruitFlyProcessingCount = targets.Count;
        rack.Notifications.RaisePrizedFruitGather(targets.Count, RackNotifications.GatherType.Seeker);
        // Starts are staggered: the first leaves at once, the third after two delays.
        for (var i = 0; i < targets.Count; i++) LaunchSeeker(targets[i].Seeker, targets[i].Target.Position, i * MULTI_SPAWN_DELAY);
        // The extra wait for the burst applies only when a single seeker carries it.
        if (_applyPrizedFruit && targets.Count == 1) yield return WaitForPrizedFruitPopped();
        yield return WaitForLaunchedSeekers();

        yield return WaitForProcessingSeekers();
    }

    /// <summary>What leaves the board here counts for its goal and for the ground under it, as if it had matched.</summary>
    private void ProcessConsumeWinCondition(RackPiece? piece)
    {
        if (piece == null || !piece.IsConsumeable()) return;
        // A hazard changes nothing on the ground, yet it can still count for a goal below.
        if (!piece.IsHazard())
        {
            rack.PopCellMud(piece.Position);
            RackActionCaptureTile.QueueAction(rack, this, piece.Position);
            RackActionUpdatePathTiles.QueueAction(rack, this, piece);
            RackActionUpdateSpread.QueueAction(rack, this, piece.Position);
        }

        if (piece.RackTarget is not { } target) return;
        // Under an action started by a drag the flag is cleared first, so that the piece doesn't
        // stand as already taken when its value is asked for.
        if (ParentAction?.ParentAction is RackActionPlayDrag) piece.WasFinalCollectableValueTaken = false;
        var value = piece.GetFinalCollectableValue();
        // A value of 0 shows no sign, but the target and the listeners are still told.
        if (value > 0) rack.Signs.RaiseGoalCounted(target, value);
        target.Collect(value);
        rack.Notifications.RaiseFruitFlyFinished(-1, piece);
    }
}
