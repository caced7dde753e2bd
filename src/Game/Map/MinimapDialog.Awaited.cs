public static class MinimapDialog
{
    public static void Open() { }
}
