namespace MarzelMatch.DLC;

/// <summary>Of two equal ones, the first.</summary>
public static class Comparer
{
    public static T Max<T>(T a, T b) where T : IComparable => a.CompareTo(b) < 0 ? b : a;
}
