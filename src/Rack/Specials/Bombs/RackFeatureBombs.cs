/*
 * Places the painted bombs when the rack is set up and brings back sugar machine boosts lost by
 * scrolling. The two lists differ in use: cells in paintedBombs get a bomb, while those in
 * paintedSMBombs get no piece here and serve as landing cells. Between Initialize and Unload the
 * feature listens for the end of a scroll, and each scroll restores at most one boost.
 */
namespace CoreRack;

/// <summary>Bombs on the first board, and the cells on which the boosts of the sugar machines land.</summary>
public sealed class RackFeatureBombs(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    private readonly List<Vector2> paintedBombs = [];
    private readonly List<Vector2> paintedSMBombs = [];

    public void AddBomb(Vector2 coord) => paintedBombs.Add(coord);

    public void AddSMBomb(Vector2 coord) => paintedSMBombs.Add(coord);

    /// <summary>
    /// Hands out the list itself, so a caller that changes it changes the landing cells.
    /// </summary>
    public List<Vector2> GetSMBombs() => paintedSMBombs;

    public static PieceMakers Pieces => new() { ["bomb"] = static r => RackPieceBomb.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public override void SetupRack(Rack rack)
    {
        foreach (var coord in paintedBombs) PlacePiece(rack, coord, "bomb");
    }

    public override void Initialize() => rack.Notifications.ScrollCompleted += OnScrollComplete;

    /// <summary>
    /// Must mirror Initialize, or the rack's notifications would go on calling this feature.
    /// </summary>
    public override void Unload() => rack.Notifications.ScrollCompleted -= OnScrollComplete;

    /// <summary>
    /// Landing cells without a piece are left out.
    /// </summary>
    public List<Vector2> GetVisibleCoords() => paintedSMBombs.FindAll(coord => rack.GetPiece(coord) is { } piece && IsVisible(piece));

    /// <summary>Before a board scrolls, what counts is what will show afterwards.</summary>
    public static bool IsVisible(RackPiece piece) =>
        piece._rack.ScrollingWindow is { } scroll && scroll.NeedsToScroll() ? scroll.WillCoordBeVisible(piece.Position) : piece.IsVisibleFruit;

    /// <summary>A boost that has scrolled out of sight comes back on a landing cell.</summary>
    private void OnScrollComplete()
    {
        if (Array.Find(rack.PieceManager.RackPiecesList, static piece => piece is { isPieceSMBoost: true, IsVisibleFruit: false }) is not { } lost) return;
        // The lost boost goes first; if no landing cell is suited, none takes its place.
        rack.PieceManager.RemoveAndDestroyPiece(lost, "SMBoostRespawn");
        // Only a visible cell with a plain fruit will do, which is also why the piece is surely
        // there further down.
        var cells = GetVisibleCoords().FindAll(cell => rack.GetPiece(cell) is { isPieceFruitOnly: true });
        if (cells.Count == 0) return;
        var coord = cells[rack.RandomInt(cells.Count)];
        var fruit = rack.GetPiece(coord)!;
        fruit.BreakFrostLayer();
        // Made before the fruit is removed, so a failure leaves the fruit on its cell.
        if (rack.MakeRackPiece(coord, null, lost.GetID(), 0, false, RackPiece.SpecialType.NA, -1, 0) is not { } boost) return;
        rack.Show(boost);
        rack.Notifications.RaiseAudio("SMBoostRespawn");
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Watered, coord);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Splash, coord);
        rack.Signs.RaiseShaken(coord, FruitEffects.ShakeStyle.Selection);
        // The fruit must leave the cell before the boost is entered there.
        rack.PieceManager.RemoveAndDestroyPiece(fruit, "SMBoostRespawn");
        rack.PieceManager.AddRackPiece(coord, boost);
    }
}
