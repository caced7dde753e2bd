/// <summary>
/// Holds an id, settable only at construction and empty by default.
/// </summary>
public class OrderBoardPowerup
{
    public string PowerupId { get; init; } = "";
}
