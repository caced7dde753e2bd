using MarzelMatch.Data;

/// <summary>Mirabelle's recipe book: the courses of a recipe, and the boxes that its sweets go into.</summary>
[ProtoDerivedFromData(881)]
public class EOCConfig : ProtoData
{
    [Field(2)] public EOCRecipeTierData[] RecipeTiers { get; set; } = [];
    [Field(3)] public EOCBoxData[] Boxes { get; set; } = [];
}
