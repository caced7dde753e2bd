namespace MarzelMatch.DLC;

public partial class DlcGameState
{
    /// <summary>Whatever isn't set isn't asked for. Lists stay their owner's: when he changes one, the state asks for something else.</summary>
    public class DlcGameStateParameters
    {
        public string? Zone { get; set; }
        public int Level { get; set; }
        public bool GoldenTicket { get; set; }
        public bool Squads { get; set; }
        public EventTypeManager? EventTypeManager { get; set; }
        public List<string>? LEItems { get; set; }
        public bool CheckForFonts { get; set; }
        public string? Feature { get; set; }
        public List<string>? EOCBoxes { get; set; }
        public List<string>? CollectionItems { get; set; }
        public List<string>? MaintenanceMachines { get; set; }
        public List<string>? PaintingItems { get; set; }
        public List<string>? BattlePassThemeItems { get; set; }
        public List<string>? ChocolateBoxCollectionItems { get; set; }
        public List<string>? SalesRevampThemes { get; set; }
    }
}
