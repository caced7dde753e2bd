// What states and screens ask of their bases, which aren't built yet. Whoever builds one deletes it here.

public interface IGestureListener
{
    bool HandleGesture(JXGestureEvent? gesture);
}

public abstract class JXGestureEvent
{
    public abstract Vector2 Position { get; }
}

public abstract class JXFingerDownEvent : JXGestureEvent;

public abstract class JXFingerUpEvent : JXGestureEvent;

public abstract class JXDragEvent : JXGestureEvent;

public abstract class JXGameState : Component
{
    public Template? HudTemplate;
    public void AddListener(IGestureListener? listener) { }
    public virtual void Setup() { }
    public virtual void OnEnterState() { }
    public virtual void OnExitState() { }
}

public class JXGameStateManager : Component
{
    public JXGameState? CurrentState => null;
    public T PushGameState<T>(T state) where T : JXGameState => state;
    public JXGameState? PushGameStates(IReadOnlyList<JXGameState> states) => null;
}

public abstract class MainState : JXGameState
{
    public enum MainStateEnum
    {
        Map = 0,
        Game = 1,
        Room = 2,
    }

    public const string SCENE_TYPE = "main_state";
    public void Init() { }
    public void Exit() { }
    public void SwitchMainState(MainStateEnum newState, bool useLoadingScreen, Action? TransitionCompleteCallback) => throw new NotImplementedException();
}

public class PoppingState : JXGameState;

public class RoomState : MainState;

public static class AwaitedOfScreens
{
    extension(JXUIManager)
    {
        public static bool DialogsEnabled { get => true; set { } }
    }

    extension(JXUIManager manager)
    {
        public void SwitchHUD(Template template) { }
        public void EnableModalDimmer(bool isOn) { }
    }

    extension(JXToaster toaster)
    {
        public void Dismiss() { }
    }

    extension(JXGenericDialog)
    {
        public static JXDialog? OpenLocalized(string title, string body, string okButton, Action? callback, Action? cancelCallback, Action? closeCallback, bool showCloseButton) => null;
    }

    extension(MapCameraManager manager)
    {
        public void RemoveInteractableMapElements() { }
    }

    extension(GoldenTicketManager)
    {
        public static bool InRegion => false;
    }
}
