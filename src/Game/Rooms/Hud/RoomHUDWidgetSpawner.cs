/// <summary>A place at the side of a room's HUD for the button of one feature.</summary>
public class RoomHUDWidgetSpawner : Component
{
    public SceneObject? WidgetGO { get; private set; }

    /// <summary>Nobody is there.</summary>
    public bool Available
    {
        get;
        set
        {
            field = value;
            GameNotifications.RaiseRoomHUDWidgetActivated();
        }
    } = true;

    /// <summary>Null when the place is taken.</summary>
    public SceneObject? Setup(Template? template)
    {
        if (!Available || template == null) return null;
        Available = false;
        return WidgetGO = template.Copy(Object);
    }

    public void Reset()
    {
        if (WidgetGO.Exists()) WidgetGO.Destroy();
        WidgetGO = null;
        Available = true;
    }
}
