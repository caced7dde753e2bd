/// <summary>How much the neighbours bring who help for a league. Nobody has said it yet, so they don't come.</summary>
public static class LeaguesManager
{
    public const string POWERUP_STRAWICK = "powerup_strawick";
    public const string POWERUP_FERRICK = "powerup_ferrick";
    public const string POWERUP_MANETH = "powerup_maneth";
    public const string POWERUP_TEAM = "powerup_team";

    public static int StrawickNumber { get; set; }
    public static int FerrickNumber { get; set; }
    public static int ManethNumber { get; set; }
}
