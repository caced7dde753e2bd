public static class JXSystemMessageManager
{
    /// <summary>Meanwhile nothing else opens.</summary>
    public static bool checkingSystemMessages { get; set; }
}
