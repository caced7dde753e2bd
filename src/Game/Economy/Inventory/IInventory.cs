/// <summary>Counted things of the player, such as currencies or power-ups.</summary>
public interface IInventory
{
    /// <summary>Item names with their counts, in the order in which the items first came.</summary>
    IEnumerable<KeyValuePair<string, int>> Items { get; }

    void Unset(string itemName);

    /// <param name="allowMaxOverflow">The count may go above the item's maximum.</param>
    /// <param name="deferBlobSave">Saves with the next round in place of at once.</param>
    void Add(string itemName, int amount, string reason = "", bool allowMaxOverflow = false, bool deferBlobSave = false);

    void Remove(string itemName, int amount, string reason = "");
    int GetCount(string itemName);
    string GetName();
    List<string> GetAllItems();
    int GetMaxValue(string itemName);
}
