using System.Text;

namespace CoreRack;

/// <summary>How likely the assistance does what at one level of help.</summary>
public sealed class Chances
{
    private const int PatternKinds = (int)RackAI.ePatternId.Match_5 + 1;
    private const int Choices = (int)RackAI.eResultChoiceId.UseHopper + 1;

    /// <summary>By kind of ready-made match.</summary>
    public readonly float[] Matches = new float[PatternKinds];

    /// <summary>By kind of match that is one move away.</summary>
    public readonly float[] Patterns = new float[PatternKinds];

    /// <summary>By result.</summary>
    public readonly float[] Secondaries = new float[Choices];

    /// <summary>What each collapse after the first leaves of the chance of a ready-made match.</summary>
    public float secondaryPopDepreciation = 0.5f;

    /// <summary>From this collapse on there is none.</summary>
    public float secondaryPopMaxNum = 3;

    /// <summary>What a match that lies there already leaves of it.</summary>
    public float existingMatchPopDepreciation = 0.5f;

    public void Read(RackRulesSecondaries source)
    {
        for (var kind = RackAI.ePatternId.Match_3; kind <= RackAI.ePatternId.Match_5; kind++)
        {
            Patterns[(int)kind] = source.PatternWeights.GetWeightF(kind);
            Matches[(int)kind] = source.MatchWeights.GetWeightF(kind);
        }

        // The smallest kind takes what the others leave, whatever they sum up to.
        Patterns[(int)RackAI.ePatternId.TwoInRow] = Matches[(int)RackAI.ePatternId.TwoInRow] = 1;
        for (var choice = RackAI.eResultChoiceId.ForceMatch; choice <= RackAI.eResultChoiceId.UseHopper; choice++)
            Secondaries[(int)choice] = source.ResultChoiceWeights.GetWeightF(choice);
        secondaryPopDepreciation = source.PopDepreciation;
        secondaryPopMaxNum = source.PopMax;
        existingMatchPopDepreciation = source.ExistingMatchDepreciation;
    }

    public void Copy(Chances source) => Lerp2(source, source, 0);

    public void Lerp2(Chances source, Chances target, float t)
    {
        Blend(Matches, source.Matches, target.Matches, t);
        Blend(Patterns, source.Patterns, target.Patterns, t);
        Blend(Secondaries, source.Secondaries, target.Secondaries, t);
        secondaryPopDepreciation = Blend(source.secondaryPopDepreciation, target.secondaryPopDepreciation, t);
        secondaryPopMaxNum = Blend(source.secondaryPopMaxNum, target.secondaryPopMaxNum, t);
        existingMatchPopDepreciation = Blend(source.existingMatchPopDepreciation, target.existingMatchPopDepreciation, t);
    }

    /// <summary>From the first over the second, in the middle, to the third.</summary>
    public void Lerp3(Chances min, Chances mid, Chances max, float t)
    {
        if (t == 0.5f) Copy(mid);
        else if (t < 0.5f) Lerp2(min, mid, 2 * t);
        else Lerp2(mid, max, (t - 0.5f) * 2);
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        text.Append("Pattern weights:\n").Append(DicToString(Patterns));
        text.Append("Match weights:\n").Append(DicToString(Matches));
        text.Append("Result choice weights:\n");
        for (var i = 0; i < Choices; i++) text.Append($"{(RackAI.eResultChoiceId)i} {MathF.Round(Secondaries[i] * 100)} \n");
        text.Append($"Pop depreciation {secondaryPopDepreciation}\n");
        text.Append($"Pop depreciation in case of an existing match{existingMatchPopDepreciation}\n");
        text.Append($"Pop max {secondaryPopMaxNum}\n");
        return text.ToString();
    }

    private static string DicToString(float[] kinds)
    {
        var text = new StringBuilder();
        for (var kind = RackAI.ePatternId.Match_5; kind >= RackAI.ePatternId.TwoInRow; kind--) text.Append($"{kind} {MathF.Round(kinds[(int)kind] * 100)} \n");
        return text.ToString();
    }

    private static void Blend(float[] result, float[] source, float[] target, float t)
    {
        for (var i = 0; i < result.Length; i++) result[i] = Blend(source[i], target[i], t);
    }

    private static float Blend(float source, float target, float t) => source + (target - source) * t;
}
