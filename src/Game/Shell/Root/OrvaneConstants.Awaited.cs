public static class OrvaneConstants
{
    public static string AppId => "";
    public static string DeviceName => JXPlugin.GetModel();
}
