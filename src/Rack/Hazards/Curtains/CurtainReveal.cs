namespace CoreRack;

/// <summary>A group of things that may be behind a curtain, as the level describes it.</summary>
public sealed class CurtainReveal
{
    public RackFeatureCurtains.RackDefCurtain Template = null!;

    /// <summary>The chances of this group and all before it.</summary>
    public int ChoiceRange;

    /// <summary>One for each text of the group; none for an empty text.</summary>
    public RevealEntry?[] RevealEntries = [];

    /// <summary>Whether its lists belong together.</summary>
    public bool IsUsable => Template is { Colors.Length: > 0, Pieces: var pieces, Weights: var weights, MaxValues: var most }
        && RevealEntries.Length > 0 && pieces.Length == RevealEntries.Length && weights.Length == RevealEntries.Length && most.Length == RevealEntries.Length;
}
