/// <summary>Enumeration members by the names that authored data uses.</summary>
public static class EnumUtil
{
    /// <summary>By name in any letter case, never by number; a failure gives the first value.</summary>
    public static bool TryParseEnum<T>(string? text, out T value) where T : struct, Enum
    {
        if (!string.IsNullOrEmpty(text) && Names<T>.Values.TryGetValue(text, out value)) return true;
        value = Names<T>.First;
        return false;
    }

    public static T ParseEnum<T>(string? text, T defaultValue) where T : struct, Enum => TryParseEnum<T>(text, out var value) ? value : defaultValue;

    private static class Names<T> where T : struct, Enum
    {
        public static readonly Dictionary<string, T> Values = ByName();
        public static readonly T First = Enum.GetValues<T>().FirstOrDefault();

        private static Dictionary<string, T> ByName()
        {
            var values = new Dictionary<string, T>(StringComparer.OrdinalIgnoreCase);
            foreach (var name in Enum.GetNames<T>()) values.TryAdd(name, Enum.Parse<T>(name));
            return values;
        }
    }
}
