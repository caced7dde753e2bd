public static class AwaitedOfRackView
{
    extension(RackView view)
    {
        public PikkoPopupManager? PikkoPopupManager => null;
        public bool HasConveyorArrow(int x, int y) => false;
    }
}
