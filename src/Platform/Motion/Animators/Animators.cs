namespace Stage;

public static class Animators
{
    /// <summary>
    /// Sets a trigger, and lets a routine wait until the state that it leads to has played to its end. Over at once where there is no
    /// animator, or none that knows the trigger.
    /// </summary>
    public static Wait PlayToEnd(this Animator? animator, string trigger)
    {
        if (!animator.Exists() || !animator.IsRunning || !animator.HasParameter(trigger)) return Wait.Seconds(0);
        animator.SetTrigger(trigger);
        return new Ending(animator, trigger);
    }

    private sealed class Ending(Animator animator, string trigger) : Wait
    {
        private string? _state;

        protected internal override bool IsOver
        {
            get
            {
                if (!animator.Exists() || !animator.IsRunning) return true;
                if (_state == null)
                {
                    // Where no rule takes the trigger up, nothing will ever end.
                    animator.ResetTrigger(trigger);
                    _state = animator.StateName;
                }

                return animator.StateName != _state || animator.NormalizedTime >= 1;
            }
        }
    }
}
