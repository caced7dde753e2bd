public class MapHUDMenuUIState
{
    public enum MapHUDSocialCellType;
}
