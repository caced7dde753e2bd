/// <summary>Moves when it is tapped, each time from the beginning.</summary>
public sealed class SagaScene : MapTouchDelegate
{
    public ClipPlayer? animToControl;
    public Animator? animatorToControl;

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is not JXTapEvent) return false;
        if (animToControl.Exists())
        {
            // OnCreated may have switched it off, so it is switched on before it plays.
            animToControl.IsEnabled = true;
            animToControl.Stop();
            // Only the first clip is played; with an empty list nothing is.
            if (animToControl.Clips is [var clip, ..]) animToControl.Play(clip.Name);
        }

        if (animatorToControl.Exists())
        {
            animatorToControl.IsEnabled = false; // begins anew
            animatorToControl.IsEnabled = true;
        }

        // Uses up the tap even if there was nothing to move, so MapCameraManager.Touch asks no
        // further.
        return true;
    }

    protected override void OnCreated()
    {
        // Both rest until the first tap wakes them.
        if (animToControl.Exists()) animToControl.IsEnabled = false;
        if (animatorToControl.Exists()) animatorToControl.IsEnabled = false;
    }
}
