using System.Collections;
using Orvane.Qkit.Net;

/// <summary>
/// The step for which everything that talks to the publisher's services waits: the network has been looked at once, with whatever result.
/// </summary>
public class JXQKITInitializer : Component
{
    protected override void OnCreated() => JXStartupManager.AddInitializer(StartupInitializer);

    private IEnumerator StartupInitializer()
    {
        JXGlobals.LogOverrideTimeTaken("JXQKITInitializer->Startup");
        QKITComponent.Initialize();
        var status = ServicePackages.Net?.NetStatus;
        if (status?.IsReady() == true) status.ForceCheckIsOnline(); // the game is loaded anew
        var firstCheck = status?.WaitForFirstCheck();
        while (firstCheck is { IsCompleted: false }) yield return null;
        JXGlobals.LogBootTimeTaken("JXQKITInitializer->End");
    }
}
