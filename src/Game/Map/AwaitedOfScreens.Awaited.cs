public static class AwaitedOfScreens
{
    extension(MapCameraManager manager)
    {
        public void RemoveInteractableMapElements() { }
    }

    extension(GoldenTicketManager)
    {
        public static bool InRegion => false;
    }
}
