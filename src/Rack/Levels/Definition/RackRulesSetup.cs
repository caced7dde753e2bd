namespace CoreRack;

/// <summary>How many ready-made matches and chances a new board starts with.</summary>
public sealed class RackRulesSetup
{
    public OrderedDictionary<RackAI.ePatternId, int> Patterns { get; } = [];
    public OrderedDictionary<RackAI.ePatternId, int> Matches { get; } = [];

    public void SetPattern(RackAI.ePatternId id, int count) => Patterns[id] = count;
    public void SetMatch(RackAI.ePatternId id, int count) => Matches[id] = count;
}
