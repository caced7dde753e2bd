public class RoomEntityManager
{
    public enum RoomEntityType;
}
