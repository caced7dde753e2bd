/// <summary>The player's tools beside the board.</summary>
public partial class PowerupBar : Component;
