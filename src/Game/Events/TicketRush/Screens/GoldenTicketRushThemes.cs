/// <summary>Each kind of evening has a neighbour who looks after the stalls.</summary>
public static class GoldenTicketRushThemes
{
    /// <summary>His figure.</summary>
    public static string GetThemeForCharacter(GoldenTicketTheme theme) => theme switch
    {
        GoldenTicketTheme.Tamsin => "strawick",
        GoldenTicketTheme.Odessa => "lumara",
        GoldenTicketTheme.Gubbert => "maneth",
        GoldenTicketTheme.Quilla => "prunella",
        _ => "ferrick",
    };
}
