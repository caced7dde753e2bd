/// <summary>
/// Lets a RackView be asked for a PikkoPopupManager, which is always null.
/// </summary>
public static class AwaitedOfRackView
{
    extension(RackView view)
    {
        public PikkoPopupManager? PikkoPopupManager => null;
    }
}
