/*
 * Plays a screen's animations by setting triggers on the animator found on activeObject, which
 * must therefore be set before OpenDialog can show anything. With an animator, CloseDialog returns
 * at once: _isClosing is true from then on, and _isOpen turns false only when the routine has
 * waited for the animation. Without one, the dialog is closed and switched off immediately.
 */
using System.Collections;

/// <summary>Opens and closes a screen with its animations.</summary>
public class UIStateDialog : Component
{
    public string _result = "";
    public string IntroAnimTrigger = "Intro";
    public string OutroAnimTrigger = "Outro";
    public string OrientationChangeAnimTrigger = "OrientationChange";

    private SceneObject? _activeObject;
    private Animator? _animator;

    public bool _isOpen { get; private set; } = true;

    public bool _isClosing { get; private set; }

    /// <summary>What the player sees of it.</summary>
    public SceneObject? activeObject
    {
        get => _activeObject.OrNull();
        set
        {
            _activeObject = value;
            if (value.Exists()) _animator = value.Get<Animator>();
        }
    }

    public void OpenDialog() => _animator.OrNull()?.SetTrigger(IntroAnimTrigger);

    public void CloseDialog()
    {
        if (_animator.Exists())
        {
            _animator.SetTrigger(OutroAnimTrigger);
            _isClosing = true;
            StartRoutine(WaitForUIAnimOver(() => _isOpen = false));
        }
        else
        {
            _isOpen = false;
            Object.IsActive = false;
        }
    }

    public void OrientationChanged()
    {
        activeObject.OrNull()?.Send("OrientationChange");
        _animator.OrNull()?.SetTrigger(OrientationChangeAnimTrigger);
    }

    public IEnumerator WaitForUIAnimOver(Action? callback)
    {
        // The trigger takes effect only when the animator next updates; read before that, the
        // length would be that of the state being left.
        yield return null;
        if (_animator.Exists()) yield return Wait.Seconds(_animator.StateLength);
        callback?.Invoke();
    }
}
