// What states and screens ask of the game around them and isn't built yet. Whoever builds one deletes it here.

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
