/// <summary>Presses in the menu beside the map.</summary>
public static partial class GameNotifications
{
    public static event Action<MapHUDMenuUIState.MapHUDSocialCellType>? OnMapHUDSocialLabelCellPressed;
    public static void RaiseOnMapHUDSocialLabelCellPressed(MapHUDMenuUIState.MapHUDSocialCellType cellType) => OnMapHUDSocialLabelCellPressed.Tell(cellType);

    public static event Action<InboxItem, bool>? OnMapHUDSocialInboxPressed;
    public static void RaiseOnMapHUDSocialInboxPressed(InboxItem item, bool isAccept) => OnMapHUDSocialInboxPressed.Tell(item, isAccept);
}
