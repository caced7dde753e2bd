namespace Orvane.Ads.Engine;

/// <summary>What the advertiser's side writes down, and what the game has to complain about. Neither is seen unless somebody asks for it.</summary>
public static class Logger
{
    private static bool _isEnabled;

    /// <summary>Also raised from the thread that clears up.</summary>
    public static event Action<string>? Warned;

    public static bool Enabled
    {
        get => _isEnabled;
        set => NativeInterface.LoggingEnabled = _isEnabled = value;
    }

    public static bool MemoryLogEnabled { set => NativeInterface.MemoryLoggingEnabled = value; }

    public static void LogWarning(string message) => Warned?.Invoke(message);
}
