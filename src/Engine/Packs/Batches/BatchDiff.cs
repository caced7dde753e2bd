namespace Orvane.Glenmark.DLC;

/// <summary>What one batch has and the other hasn't. Files are the same when they are kept under the same name.</summary>
public class BatchDiff
{
    private static readonly BatchEntryPathComparer _comparer = new();

    public BatchDiff(IEnumerable<BatchEntry>? leftSet, IEnumerable<BatchEntry>? rightSet)
    {
        (LeftOnly, RightOnly, Intersection) = (new(leftSet ?? [], _comparer), new(rightSet ?? [], _comparer), new(_comparer));
        foreach (var entry in leftSet ?? [])
        {
            if (!RightOnly.Remove(entry)) continue;
            Intersection.Add(entry);
            LeftOnly.Remove(entry);
        }
    }

    public HashSet<BatchEntry> LeftOnly { get; }

    /// <summary>Entries of the left side.</summary>
    public HashSet<BatchEntry> Intersection { get; }

    public HashSet<BatchEntry> RightOnly { get; }
}
