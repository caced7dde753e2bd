/// <summary>Pulls the trigger that is named like the host's state.</summary>
public class UIAnimatedStateSwitchBinder : UIBinderBase
{
    public string stateProperty = "";
    public int bindIndex = -1;
    public Animator? animator;
    public bool bindOnNoStateChange;

    private string lastState = "";

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == stateProperty) OnBind();
    }

    protected override void OnBind()
    {
        var value = GetPropertyValue(stateProperty, bindIndex);
        if (value.IsNone) return;
        // This return comes before lastState is written, so a state that arrives without an
        // animator doesn't count as seen, and the same state can still pull its trigger next time.
        if (!animator.Exists())
        {
            animator = Object.GetBelow<Animator>(); // it begins with the next state
            return;
        }

        var trigger = value.ToString();
        if (!bindOnNoStateChange && lastState != "" && trigger == lastState) return;
        lastState = trigger;
        // A state without a parameter of its name pulls nothing but is remembered all the same:
        // "a", "a", "b" pulls at most "a" and "b", once each.
        if (animator.HasParameter(trigger)) animator.SetTrigger(trigger);
    }
}
