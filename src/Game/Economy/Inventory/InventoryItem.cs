/// <summary>Where one thing that the player owns came from.</summary>
public class InventoryItem
{
    public SourceType Source;

    /// <summary>The friend who sent it.</summary>
    public string AdditionalData = "";
}
