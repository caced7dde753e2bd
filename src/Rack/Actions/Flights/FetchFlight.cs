namespace CoreRack;

/// <summary>Something comes from a container for a piece.</summary>
public sealed class FetchFlight(RackPiece container, RackPiece wanted) : Flight(null, container.Position, wanted.Position, 0.6f);
