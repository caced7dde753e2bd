namespace Stage;

/// <summary>What becomes of the object when its last particle is gone.</summary>
public enum StopAction
{
    None,
    SwitchOff,
    Destroy,
}
