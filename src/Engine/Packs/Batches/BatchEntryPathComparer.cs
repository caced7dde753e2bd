namespace Orvane.Glenmark.DLC;

/// <summary>By the name under which the file is kept, in any letter case.</summary>
public class BatchEntryPathComparer : IComparer<BatchEntry>, IEqualityComparer<BatchEntry>
{
    public int Compare(BatchEntry? x, BatchEntry? y) => StringComparer.OrdinalIgnoreCase.Compare(PathOf(x), PathOf(y));
    public bool Equals(BatchEntry? x, BatchEntry? y) => StringComparer.OrdinalIgnoreCase.Equals(PathOf(x), PathOf(y));
    public int GetHashCode(BatchEntry entry) => StringComparer.OrdinalIgnoreCase.GetHashCode(PathOf(entry) ?? "");

    private static string? PathOf(BatchEntry? entry) => entry?.UncompressedFileRef?.FullPath;
}
