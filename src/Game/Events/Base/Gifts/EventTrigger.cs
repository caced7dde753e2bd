/// <summary>What leads from one state of an event to the next.</summary>
public enum EventTrigger
{
    ActivateForAll = 0,
    ActivateForMe = 1,
    StartEvent = 2,
    EndEvent = 3,
    FinalizeEvent = 4,
    ResetEvent = 5,
}
