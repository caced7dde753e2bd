namespace Stage;

/// <summary>What a pose does with one part: turns it about its joint, shifts it, stretches it, chooses its look.</summary>
public readonly record struct PartBend(float Turn, float X, float Y, float Wide, float High, string? Look)
{
    public static PartBend None => new(0, 0, 0, 1, 1, null);
}
