/// <summary>
/// Answers with fixed values: no instance, level zero, no bundle and an empty list.
/// </summary>
public class OrderBoardProgressManager
{
    public static OrderBoardProgressManager? Instance => null;
    public static int CurrentRezizirododLevel => 0;
    public string GetCurrentlyActiveMaintenanceBundle => "";
    public List<string> GetCurrentActiveMaintenanceBundlesInRoom(string zoneID) => [];
}
