using MarzelMatch.Data;

/// <summary>What the player takes along into a level after so many wins in a row.</summary>
public class StreakInfo
{
    [Field(1)] public int tier { get; set; }
    [Field(2)] public int requiredStreak { get; set; }
    [Field(3), ProtoIdArrayReferenceValidator(typeof(ProtoPowerup))] public string[]? rewards { get; set; }
}
