public static class AwaitedOfScreens
{
    extension(GoldenTicketManager)
    {
        public static bool InRegion => false;
    }
}
