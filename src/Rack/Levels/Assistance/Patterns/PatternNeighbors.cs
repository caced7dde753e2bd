namespace CoreRack;

/// <summary>
/// The other cells of a pattern and its hole, as flat offsets from one of its cells. A pattern with fewer of them names one twice.
/// </summary>
public readonly record struct PatternNeighbors(int First, int Second, int Third, int Fourth, int Hole);
