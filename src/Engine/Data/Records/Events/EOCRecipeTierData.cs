using MarzelMatch.Data;

/// <summary>One course.</summary>
public class EOCRecipeTierData
{
    /// <summary>Its pictures are called after it: pot-soup-1 to 5, dish-soup, dish-soup-eaten.</summary>
    [Field(1)] public string Dish { get; set; } = "";

    [Field(2)] public string NameLocKey { get; set; } = "";
}
