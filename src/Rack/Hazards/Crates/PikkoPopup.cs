namespace CoreRack;

/// <summary>Pikko in his crate.</summary>
public sealed class PikkoPopup : RackPicture
{
    public Animator? pikkoAnimator;

    public void SetAnimationTrigger(string trigger)
    {
        if (pikkoAnimator.Exists()) pikkoAnimator.SetTrigger(trigger);
    }

    /// <summary>He is down again.</summary>
    public void AnimationEnded() => View.OrNull()?.PikkoPopupManager.OrNull()?.OnAnimationEnded();
}
