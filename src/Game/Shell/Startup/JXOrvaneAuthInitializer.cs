using System.Collections;

/// <summary>
/// The step for which everything waits that wants to know who is playing. One attempt to sign in has to be over, whatever came of it: the monitor
/// goes on trying.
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

    protected override void OnCreated() =>
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQKITInitializer), typeof(JXQRuntime), typeof(StatManager));

    private IEnumerator StartupInitializer()
    {
        if (Packages.SocialAuthCommon != null)
            while (!Packages.HasAttemptedLogin) yield return null;
        authSuccess = true;
        Packages.TellWhoPlays();
    }
}
