namespace Orvane.Qkit.Services.Track;

public enum Gender { Male = 0, Female = 1, Unknown = 2 }

public enum PerfMetric { Api = 0, Fps = 1, Bandwidth = 2, MemUsage = 3, Transition = 4, Request = 5, Load = 6, Error = 7, Timing = 8 }

public enum Provider
{
    Android = 0, Att = 1, FbCredits = 2, GameCard = 3, GlobalCollect = 4, Itunes = 5, Offerpal = 6, Paymentech = 7, PaypalEco = 8, Sprint = 9, Tmobile = 10,
}

/// <summary>How these are written in a record.</summary>
public static class TrackEnums
{
    public static string StringValue(Gender value) => Word(value, "gender");
    public static string StringValue(PerfMetric value) => Word(value, "perf metric");
    public static string StringValue(Provider value) => Word(value, "provider");

    public static Gender StringToGender(string? text) =>
        string.Equals(text, "male", StringComparison.OrdinalIgnoreCase) ? Gender.Male
        : string.Equals(text, "female", StringComparison.OrdinalIgnoreCase) ? Gender.Female
        : Gender.Unknown;

    /// <summary>"MemUsage" becomes "mem_usage".</summary>
    internal static string Snake(string name) => string.Concat(name.Select(static (letter, i) => char.IsUpper(letter) ? (i > 0 ? "_" : "") + char.ToLowerInvariant(letter) : letter.ToString()));

    private static string Word<T>(T value, string what) where T : struct, Enum =>
        Preconditions.True(Enum.IsDefined(value), what + " not defined: {0}", Convert.ToInt32(value, System.Globalization.CultureInfo.InvariantCulture)) ? Snake(value.ToString()) : "";
}
