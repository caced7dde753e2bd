namespace CoreRack;

/// <summary>How the pieces that refill the board are chosen at one level of help: percentages, and what dampens ready-made matches.</summary>
public sealed class RackRulesSecondaries
{
    public WeightTable<RackAI.ePatternId> PatternWeights { get; } = Kinds();
    public WeightTable<RackAI.ePatternId> MatchWeights { get; } = Kinds();
    public WeightTable<RackAI.eResultChoiceId> ResultChoiceWeights { get; } = Choices();

    public float PopDepreciation { get; set; } = 0.3f;
    public float ExistingMatchDepreciation { get; set; } = 0.5f;
    public int PopMax { get; set; } = 3;

    private static WeightTable<RackAI.ePatternId> Kinds()
    {
        var table = new WeightTable<RackAI.ePatternId>();
        table.SetWeight(RackAI.ePatternId.Match_5, 25);
        table.SetWeight(RackAI.ePatternId.Match_LT, 25);
        table.SetWeight(RackAI.ePatternId.Match_4, 25);
        table.SetWeight(RackAI.ePatternId.Match_3, 25);
        return table;
    }

    private static WeightTable<RackAI.eResultChoiceId> Choices()
    {
        var table = new WeightTable<RackAI.eResultChoiceId>();
        table.SetWeight(RackAI.eResultChoiceId.ForceMatch, 25);
        table.SetWeight(RackAI.eResultChoiceId.ForcePattern, 25);
        table.SetWeight(RackAI.eResultChoiceId.RemovePatterns, 25);
        table.SetWeight(RackAI.eResultChoiceId.UseHopper, 25);
        return table;
    }
}
