/// <summary>Hands the finger to the board.</summary>
public class GameGestureHandler : Component, IGestureListener
{
    /// <summary>Never uses a gesture up: others see it, too.</summary>
    public bool HandleGesture(JXGestureEvent? gesture)
    {
        if (gesture == null) return false;
        if (GameSession.RackView.OrNull() is { } view)
        {
            switch (gesture)
            {
                case JXFingerDownEvent: view.UpdateInput(true, gesture.Position); break;
                case JXFingerUpEvent: view.UpdateInput(false, gesture.Position); break;
                case JXDragEvent: view.UpdateInputViaDrag(gesture.Position); break;
            }
        }

        if (gesture is JXFingerDownEvent) RackNotifications.Shown.RaiseTapGameScreen();
        return false;
    }
}
