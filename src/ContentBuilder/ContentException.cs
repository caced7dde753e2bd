namespace ContentBuilder;

/// <summary>Something authored is wrong: says where, and what to do about it.</summary>
public sealed class ContentException : Exception
{
    public ContentException(string where, string what) : base($"{where}: error CONTENT: {what}") { }

    /// <summary>Several mistakes at once, a line for each.</summary>
    public ContentException(IEnumerable<ContentException> mistakes) : base(string.Join('\n', mistakes.Select(mistake => mistake.Message))) { }
}
