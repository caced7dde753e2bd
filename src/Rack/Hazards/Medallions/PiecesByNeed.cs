namespace CoreRack;

/// <summary>
/// What a helper takes from the board first: what lies in the way, then fruit on mud, fruit that is wanted, and any other. Each list is shuffled.
/// </summary>
public sealed class PiecesByNeed
{
    public PiecesByNeed(Rack rack, Func<RackPiece, bool> isTarget)
    {
        var colors = (rack.Targets ?? []).Where(static target => target is { IsWinCondition: true, GoalComplete: false })
            .Select(static target => target.FoodIndex)
            .ToHashSet();
        foreach (var piece in rack.PanelPieceList)
        {
            if (piece == null || !piece.Has(HitBy.Helpers) || !isTarget(piece)) continue;
            var list = piece.IsHazard() || piece.FrostCount > 0 ? InTheWay
                : rack.GetMudLevel(piece.Position) > 0 ? Muddy
                : colors.Contains(piece.FoodIndex) ? Wanted
                : Others;
            list.Add(piece);
        }

        foreach (var list in new[] { InTheWay, Muddy, Wanted, Others }) rack.Shuffle(list);
        var hit = new HashSet<RackPiece>();
        InTheWay.RemoveAll(piece => !hit.Add(piece.Whole)); // several cells, one hit
    }

    public List<RackPiece> InTheWay { get; } = [];
    public List<RackPiece> Muddy { get; } = [];
    public List<RackPiece> Wanted { get; } = [];
    public List<RackPiece> Others { get; } = [];
}
