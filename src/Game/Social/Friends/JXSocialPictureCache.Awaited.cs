public static class JXSocialPictureCache
{
    public class Handle
    {
        public Picture? Picture;
        public static Handle? GetHandle(string address, int size) => null;
        public Wait Load() => Wait.Seconds(0);
    }
}
