using MarzelMatch.Data;

/// <summary>The posters that hang on the doors, the most important first.</summary>
[ProtoDerivedFromData(882)]
public class TravelPostersData : ProtoData
{
    [Field(2)] public Poster[] Posters { get; set; } = [];
}
