/// <summary>In the rooms: the pick window hears a touch first, then the camera.</summary>
public class PlayState : JXGameState
{
    public override void Setup()
    {
        AddListener(JXGlobals.GetManager<PickWindowManager>());
        AddListener(JXRtsCameraController.Instance);
    }

    public override void OnEnterState()
    {
        JXEngineNotifications.RaisePlayState(true);
        base.OnEnterState();
    }

    public override void OnExitState() => JXEngineNotifications.RaisePlayState(false);
}
