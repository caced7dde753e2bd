namespace Stage;

public static class SceneLists
{
    /// <summary>As List.Remove, which asks each one whether it is equal: here it must be the same. What leaves has often come late.</summary>
    public static void RemoveSame<T>(this List<T> list, T item) where T : class
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            if (!ReferenceEquals(list[i], item)) continue;
            list.RemoveAt(i);
            return;
        }
    }
}
