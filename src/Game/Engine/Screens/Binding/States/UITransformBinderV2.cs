/// <summary>Places, turns and scales its object as the host's state says.</summary>
public class UITransformBinderV2 : UIBinderBase
{
    public string stateProperty = "";
    public StateVectorArrayPair[] array = [];
    public int bindIndex = -1;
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
        var state = value.ToString();
        // Skips a state that is already applied, so that whatever else has moved the object since
        // is not overruled, unless bindOnNoStateChange is set.
        if (!bindOnNoStateChange && lastState != "" && lastState == state) return;
        lastState = state;
        // Goes through the whole array instead of stopping at the first fit, so one state can have
        // an entry for position and another for scale. If two entries share state and type, the
        // later one wins.
        foreach (var entry in array)
        {
            if (entry.state != state) continue;
            switch (entry.type)
            {
                case TransformComponent.Position: Object.LocalPosition = entry.vector; break;
                case TransformComponent.Rotation: Object.LocalAngles = entry.vector; break;
                // Whatever is neither position nor rotation is written as scale.
                default: Object.LocalScale = entry.vector; break;
            }
        }
    }
}
