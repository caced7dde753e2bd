using System.Collections;

/// <summary>
/// The step for which everything that talks to the publisher's services waits. This build talks to none: the first look at
/// the network is done at once, and says offline.
/// </summary>
public class JXQKITInitializer : Component
{
    protected override void OnCreated() => JXStartupManager.AddInitializer(StartupInitializer);

    private IEnumerator StartupInitializer()
    {
        JXGlobals.LogOverrideTimeTaken("JXQKITInitializer->Startup");
        JXGlobals.LogBootTimeTaken("JXQKITInitializer->End");
        yield break;
    }
}
