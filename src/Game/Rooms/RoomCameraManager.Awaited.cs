public class RoomCameraManager : Component
{
    public static RoomCameraManager? Instance => null;
    public Camera? MyCamera => null;
}
