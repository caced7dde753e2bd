using System.Collections;

namespace CoreRack;

/// <summary>Belts that carry all that lies on them one cell further after each move.</summary>
public sealed class RackFeatureConveyors(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>First those that were drawn with an end, which leads back to their beginning; then the closed ones.</summary>
    public List<ConveyorPath> ConveyorPaths { get; } = [];

    public override bool IsEnabled => ConveyorPaths.Count > 0;

    public override void Parse(RackScript script)
    {
        var marks = script.GetMarks("conveyor");
        if (marks.IsEmpty) return;
        var next = new OrderedDictionary<Vector2, Vector2>();
        foreach (var (sign, coord) in marks)
        {
            var step = sign switch { '<' => -Vector2.UnitX, '>' => Vector2.UnitX, '^' => Vector2.UnitY, 'v' => -Vector2.UnitY, _ => Vector2.Zero };
            if (step == Vector2.Zero) continue;
            next.Add(coord, coord + step);
            _rackDef.ImmutableCells.Add(coord);
        }

        var entered = next.Values.ToHashSet();
        var used = new HashSet<Vector2>();
        foreach (var start in next.Keys.Where(cell => !entered.Contains(cell)).Concat(next.Keys))
        {
            var path = new ConveyorPath(_rackDef);
            for (var cell = start; next.ContainsKey(cell) && used.Add(cell); cell = next[cell]) path.coords.Add(cell);
            if (path.coords.Count > 0) ConveyorPaths.Add(path);
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (ConveyorPaths.Exists(static path => path.coords.Count < 2))
            yield return new LevelFault("conveyor", "a belt has two cells at least, and no other leads into its middle");
    }

    public bool OnConveyorPath(Vector2 coord)
    {
        foreach (var path in ConveyorPaths)
            if (path.coords.Contains(coord)) return true;
        return false;
    }

    /// <summary>A belt: what lies on the last cell goes back to the first.</summary>
    public sealed class ConveyorPath(RackDef rackDef)
    {
        public List<Vector2> coords { get; } = [];

        /// <summary>Something on it holds it up: ice, sludge, a guard, a thing of several cells, a rope across it, or a part that is still hidden.</summary>
        public bool IsBlocked
        {
            get
            {
                if (rackDef.Rack.OrNull() is not { } rack || coords.Count == 0 || !rack.IsOnCurrentPanel(coords[0])) return true;
                var ropes = rackDef.GetFeature<RackFeatureRope>();
                for (var i = 0; i < coords.Count; i++)
                {
                    if (!rack.IsCoordPlayable(coords[i])) return true;
                    if (ropes is { IsEnabled: true } && ropes.BlockedByDivider(coords[i], coords[Math.Min(i + 1, coords.Count - 1)])) return true;
                    if (rack.GetPiece(coords[i]) is { } piece && (piece.FrostCount > 0 || piece.Has(PieceTraits.HoldsBelts | PieceTraits.IsPartOfLarger)))
                        return true;
                }

                return false;
            }
        }

        public bool IsOnCurrentPanel => coords.Count > 0 && rackDef.Rack.OrNull()?.IsCoordVisible((int)coords[0].X, (int)coords[0].Y) == true;

        /// <summary>Whether the way from that cell leads back to the beginning instead of to a neighbour.</summary>
        public bool LeadsBack(int index)
        {
            var way = Vector2.Abs(coords[(index + 1) % coords.Count] - coords[index]);
            return coords.Count == 2 && index == 1 || way.X + way.Y > 1;
        }
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionConveyorBelt.QueueAction(rack, null);
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }
}
