namespace CoreRack;

/// <summary>Gives each class of actions a small number, under which boards count those that are active.</summary>
internal static class ActionClasses
{
    private const int Places = 256;

    private static List<Type> _classes = [];

    /// <summary>The same numbers, each at a place that follows from its class, so that it is found at once. Another class may have taken that.</summary>
    private static int[] _numbers = new int[Places];

    public static int NumberOf(Type type)
    {
        ref var number = ref _numbers[(nuint)type.TypeHandle.Value / 64 % Places];
        if (number < _classes.Count && ReferenceEquals(_classes[number], type)) return number;
        number = _classes.IndexOf(type);
        if (number >= 0) return number;
        number = _classes.Count;
        _classes.Add(type);
        return number;
    }
}
