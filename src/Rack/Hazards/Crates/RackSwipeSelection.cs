namespace CoreRack;

/// <summary>A line from neighbour to neighbour, also diagonally.</summary>
public sealed class RackSwipeSelection(Rack rack) : RackSelection(rack);
