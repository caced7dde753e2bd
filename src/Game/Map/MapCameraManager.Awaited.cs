public class MapCameraManager : Component
{
    public enum InputDisableReason
    {
        TabbedHud = 2,
        PartyPlay = 16,
    }

    public static bool IsInstantiated => false;
    public static MapCameraManager GetInstance() => throw new InvalidOperationException("There is no map");
    public void DisableInput(bool isDisabled, InputDisableReason reason) { }
}
