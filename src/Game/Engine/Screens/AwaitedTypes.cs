// What dialogs ask of the game around them and isn't built yet. Whoever builds one deletes it here.

public static class JXSystemMessageManager
{
    /// <summary>Meanwhile nothing else opens.</summary>
    public static bool checkingSystemMessages { get; set; }
}

public class W2EErrorTooltip : Component
{
    public static W2EErrorTooltip? Instance => null;
}

public static class JXSocialPictureCache
{
    public class Handle
    {
        public Picture? Picture;
        public static Handle? GetHandle(string address, int size) => null;
        public Wait Load() => Wait.Seconds(0);
    }
}
