namespace CoreRack;

/// <summary>
/// The other cells of a pattern and its hole, as flat offsets from one of its cells. A pattern with fewer of them names one several times.
/// </summary>
public readonly struct PatternNeighbors
{
    public readonly short First;
    public readonly short Second;
    public readonly short Third;
    public readonly short Fourth;
    public readonly short Hole;

    public PatternNeighbors(int[] cells, int seenFrom, int hole)
    {
        var others = Array.FindAll(cells, cell => cell != seenFrom);
        short Get(int index) => (short)(others[index < others.Length ? index : 0] - seenFrom);
        (First, Second, Third, Fourth, Hole) = (Get(0), Get(1), Get(2), Get(3), (short)(hole - seenFrom));
    }
}
