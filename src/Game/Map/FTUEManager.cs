/// <summary>
/// What the first steps of a new player need: his first currency, and the limits that a tutorial sets to his moves. There
/// is no tutorial yet, so nothing is limited.
/// </summary>
public class FTUEManager : Component
{
    /// <summary>The tutorial leads the player by the hand.</summary>
    public static bool IsFTUEActive => false;

    public bool AllowSelection { get; set; } = true;
    public Vector2 StartCoordinate { get; set; } = new(-1, -1);

    /// <summary>The only cells that may be touched; none means all.</summary>
    public List<Vector2> Whitelist { get; } = [];

    /// <summary>Cells that are lit while the others are dimmed.</summary>
    public List<Vector2> ScrimList { get; } = [];

    public bool SplittersOn { get; set; } = true;
    public bool PrizedFruitsOn { get; set; } = true;
    public bool BarrelsOn { get; set; } = true;
    public bool CratesOn { get; set; } = true;
    public bool DisableTurnEnd { get; set; }

    public float GetScrimHeight() => 0;
}
