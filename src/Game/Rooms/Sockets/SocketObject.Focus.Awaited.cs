public partial class SocketObject
{
    public Vector3 marketFocusOffset;
    public void FocusAtSocket(bool useFocusCamera, bool market, Action? mapCameraCallback = null, bool instant = false) { }
}
