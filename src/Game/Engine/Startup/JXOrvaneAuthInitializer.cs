using System.Collections;

/// <summary>
/// The step for which everything waits that wants to know who is playing. Without services there is one attempt to sign in,
/// which is over at once and leaves the player unknown.
/// </summary>
public class JXOrvaneAuthInitializer : Component
{
    public enum ErrorCode
    {
        None = 0,
        Mismatch = 1,
        Unknown = 2,
    }

    /// <summary>An attempt has been made, with whatever result.</summary>
    public static bool authSuccess { get; private set; }

    public static ErrorCode errorCode { get; set; }
    public static bool AuthCheckDisabled { get; set; }

    protected override void OnCreated() => JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQKITInitializer), typeof(JXQRuntime), typeof(StatManager));

    private IEnumerator StartupInitializer()
    {
        HandleAttemptedLogin(this, EventArgs.Empty);
        yield break;
    }

    private static void HandleAttemptedLogin(object? sender, EventArgs args) => authSuccess = true;
}
