/// <summary>Where an entry of the menu leads.</summary>
/// <param name="Name">For counters.</param>
public sealed record MenuFunction(string Name, Action Open)
{
    /// <summary>There is something today.</summary>
    public Func<bool> IsThere { get; init; } = static () => true;

    /// <summary>Why it doesn't open yet, in words; empty when it does.</summary>
    public Func<string> Locked { get; init; } = static () => "";

    /// <summary>What there is to say about it now, and how loudly: red asks for a look.</summary>
    public Func<(string Colour, string Text)?> News { get; init; } = static () => null;

    /// <summary>The menu opens again when all that it has opened is closed.</summary>
    public bool ComesBack { get; init; } = true;
}
