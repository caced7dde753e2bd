namespace Orvane.Publishing;

/// <summary>Chance that comes out the same whenever one looks: each question has its own answer, so what happened meanwhile can be told later.</summary>
internal static class Draw
{
    /// <summary>In [0, 1).</summary>
    public static double Of(params ReadOnlySpan<long> question)
    {
        var mixed = 0x9E3779B97F4A7C15UL;
        foreach (var part in question)
        {
            mixed = (mixed ^ (ulong)part) * 0xBF58476D1CE4E5B9UL;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBUL;
            mixed ^= mixed >> 31;
        }
        return (mixed >> 11) * (1.0 / (1UL << 53));
    }

    public static long Between(long least, long most, params ReadOnlySpan<long> question) => least + (long)(Of(question) * (most - least + 1));

    /// <summary>The same text is the same question in every run.</summary>
    public static long Number(string text)
    {
        var number = 0L;
        foreach (var letter in text) number = unchecked(number * 31 + letter);
        return number;
    }
}
