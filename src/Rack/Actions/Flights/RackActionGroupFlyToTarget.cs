/*
 * Collects the pieces of one clearing for their goals in two steps. ProcessFlyTos lets some pieces
 * react on the spot, ranks the others by distance within the group that shares a destination,
 * takes them off the board and keeps a packet for each. DoFlyToVisuals then credits the goals from
 * these packets and starts the flights, and OnFlyAnimationSequenceComplete destroys each piece
 * that lands. TryDoAtOnce does both steps in one go unless legend mode asks for a delay; then
 * DoAction does the second step later.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Sends the pieces of one clearing to their goals, together: the nearest first, side by side.</summary>
public sealed class RackActionGroupFlyToTarget(List<RackPiece> pieces) : RackActionBaseFruitUtil
{
    private const float DelayInLegendMode = 0.1f;

    /// <summary>The pieces that fly to one place.</summary>
    private sealed class FlyToInfo(string key)
    {
        /// <summary>Where nobody looks, they needn't be put in order.</summary>
        public static readonly FlyToInfo Unseen = new("");

        public readonly string Key = key;
        public int _flyToCount;
        /// <summary>
        /// Both distances are squared, as GetSquaredDistance gives them. The start value is the
        /// largest float, so the first piece replaces it.
        /// </summary>
        public float _flyToMinDistance = float.MaxValue;
        public float _flyToMaxDistance;

        /// <summary>They stand in one column, or in one row.</summary>
        public bool _verticalMatch = true;
        public bool _horizontalMatch = true;

        public readonly List<(float Distance, RackPiece Piece)> _flyToSortedList = [];

        /// <summary>
        /// Three pieces at (3,1), (3,2) and (3,3) give 1, a row gives 2 and an L shape gives 0. A
        /// single piece has nothing to contradict either flag and gives 1.
        /// </summary>
        public int Orientation => _verticalMatch ? 1 : _horizontalMatch ? 2 : 0;
    }

    private readonly record struct FlyToPacket(RackPiece Piece, RackTarget? _target, int _popOrderIndex, int _collectableValue, FlyToInfo Group);

    /// <summary>
    /// One entry per destination key, in the order in which the keys first turn up. It stays empty
    /// in a simulation.
    /// </summary>
    private readonly List<FlyToInfo> _avatarFlyToInfo = [];
    /// <summary>
    /// Made in ProcessFlyTos, used in DoFlyToVisuals. It keeps the goal and value as they were when
    /// the piece left the board.
    /// </summary>
    private readonly List<FlyToPacket> _flyToPacketList = new(pieces.Count);
    private RackPieceManager _pieceManager = null!;
    /// <summary>
    /// The caller's own list, not a copy: pieces that stay are taken out of it, and so is each one
    /// that lands.
    /// </summary>
    private readonly List<RackPiece> _pieceFlyToList = pieces;
    private float _flyDelayInSeconds;

    public static RackActionGroupFlyToTarget? QueueAction(Rack rack, RackAction? parentAction, List<RackPiece> pieces) =>
        rack.OrNull()?.ActionManager.Queue(new RackActionGroupFlyToTarget(pieces), parentAction);

    protected override void Setup()
    {
        _pieceManager = rack.PieceManager;
        if (rack.LegendModeActive) _flyDelayInSeconds = DelayInLegendMode;
        base.Setup();
    }

    protected override bool TryDoAtOnce()
    {
        // Runs before the delay is looked at, so the cells are free at once even when the flights
        // start later.
        ProcessFlyTos();
        // Leaves the action unfinished, so that DoAction can wait and start the flights.
        if (_flyDelayInSeconds > 0) return false;
        DoFlyToVisuals();
        OnActionComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        yield return new WaitForSeconds(_flyDelayInSeconds);
        DoFlyToVisuals();
        OnActionComplete();
    }

    /// <summary>Decides who flies, ranks them and takes them off the board.</summary>
    private void ProcessFlyTos()
    {
        // Set aside first, because the list can't be changed while it is being walked through.
        List<RackPiece>? staying = null;
        RackPiece? previous = null;
        foreach (var piece in _pieceFlyToList)
        {
            if (!piece.IsThere) continue;
            if (Stays(piece))
            {
                (staying ??= []).Add(piece);
                continue;
            }

            rack.Notifications.RaisePieceTriggered(this, piece);
            // Ranks only serve the show; a simulation still reacts and notifies as above.
            if (rack.IsSimulating) continue;
            Rank(piece, previous);
            previous = piece;
        }

        if (staying != null) _pieceFlyToList.RemoveAll(staying.Contains);
        foreach (var group in _avatarFlyToInfo)
        {
            group._flyToSortedList.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
            // Pieces without a destination key all get 0, as they have no common place to arrive
            // at in order.
            for (var i = 0; i < group._flyToSortedList.Count; i++) group._flyToSortedList[i].Piece.PopOrderIndex = group.Key.Length > 0 ? i : 0;
        }

        foreach (var piece in _pieceFlyToList)
        {
            // The reactions and notifications of the first pass can have removed a piece that was
            // fine then.
            if (!piece.IsThere) continue;
            _flyToPacketList.Add(
                new FlyToPacket(piece, piece.RackTarget, piece.PopOrderIndex,
                    piece.GetFinalCollectableValue(),
                    rack.IsSimulating ? FlyToInfo.Unseen : GetGroup(GetKey(piece.RackTarget))));
            piece.IsBlockedBySprings = true;
            // The cell is emptied only if this piece is still the one registered there.
            if (_pieceManager.GetPiece(piece.Position) == piece) _pieceManager.RemovePiece(piece, "");
        }
    }

    /// <summary>Frost holds a piece back, and some go off where they stand.</summary>
    private bool Stays(RackPiece piece)
    {
        // The splitter goes off even if frost then keeps its piece on the board.
        if (piece.GetSplitter is { CanFire: true }) piece.FireSplitter();
        // A forced piece loses a layer before the test below. If a call takes one layer, a piece
        // with one flies, and a piece with two loses both but stays.
        if (piece is { FrostCount: > 0, ForceTriggerInstantly: true }) piece.BreakFrostLayer();
        if (piece.FrostCount > 0)
        {
            piece.BreakFrostLayer();
            return true;
        }

        if (!piece.ShouldTriggerNotFly()) return false;
        piece.Trigger(this, false);
        return true;
    }

    /// <summary>
    /// Adds a piece to its group and narrows down the group's shape: a flag that has once turned
    /// false stays false. The first piece of a group has no shape to compare.
    /// </summary>
    private void Rank(RackPiece piece, RackPiece? previous)
    {
        var key = GetKey(piece.RackTarget);
        var group = GetGroup(key);
        if (group._flyToCount > 0 && previous is { IsThere: true })
        {
            group._verticalMatch &= previous.Position.X == piece.Position.X;
            group._horizontalMatch &= previous.Position.Y == piece.Position.Y;
        }

        var distance = GetSquaredDistance(piece);
        group._flyToMinDistance = Math.Min(group._flyToMinDistance, distance);
        group._flyToMaxDistance = Math.Max(group._flyToMaxDistance, distance);
        group._flyToSortedList.Add((distance, piece));
        group._flyToCount++;
    }

    /// <summary>
    /// The square root is left out, as it wouldn't change the order: distances 2 and 3 become 4 and
    /// 9.
    /// </summary>
    private float GetSquaredDistance(RackPiece piece) => Vector2.DistanceSquared(rack.Host.PlaceOfGoal(rack, piece.RackTarget), piece.Position);

    /// <summary>
    /// Goals with the same FlyToUI share a key and so are ranked as one group; AvatarName decides
    /// only where FlyToUI is empty.
    /// </summary>
    private static string GetKey(RackTarget? target) => target == null ? "" : target.FlyToUI.Length > 0 ? target.FlyToUI : target.AvatarName;

    private FlyToInfo GetGroup(string key)
    {
        foreach (var group in _avatarFlyToInfo)
            if (group.Key == key) return group;
        var added = new FlyToInfo(key);
        _avatarFlyToInfo.Add(added);
        return added;
    }

    /// <summary>The goals count now; their counters on the screen follow as the pieces arrive.</summary>
    private void DoFlyToVisuals()
    {
        var plumpColor = rack.GetPlumpFoodIndex();
        Action<RackItem_FlyToTarget.Info> landed = OnFlyAnimationSequenceComplete;
        // Walks the packets and not the piece list, since a flight that lands at once removes its
        // piece from that list.
        foreach (var packet in _flyToPacketList)
        {
            var piece = packet.Piece;
            if (!piece.IsThere) continue;
            if (plumpColor >= 0 && piece.FoodIndex == plumpColor)
            {
                rack.Signs.RaiseTrail(RackParticle.PoolType.Particles_RainbowTrail, piece);
                // One trail per clearing: -1 ends the search after the first piece of that colour.
                plumpColor = -1;
            }

            // The goal is credited before the flight begins, so the count doesn't depend on the
            // piece arriving.
            packet._target?.Collect(packet._collectableValue);
            rack.FlyToTargets.Add(piece);
            if (!piece.isPieceDrop) piece.Pop();
            FlyToSequenceCoroutine(piece, packet._target, packet._popOrderIndex, packet.Group._flyToCount, packet.Group.Orientation,
                packet.Group._flyToMinDistance, packet.Group._flyToMaxDistance, landed);
        }
    }

    private void OnFlyAnimationSequenceComplete(RackItem_FlyToTarget.Info flight)
    {
        // A piece that was destroyed on its way is not handled a second time.
        if (flight.Piece is not { IsThere: true } piece) return;
        if (piece.isPieceDropMedallion)
            rack.RackDef.GetFeature<RackFeatureBalloonDrops>()?.AddBalloonDropAction(flight._target, piece, (int)piece.Position.X, 1);
        piece.Destroy(0);
        _pieceFlyToList.Remove(piece);
    }
}
