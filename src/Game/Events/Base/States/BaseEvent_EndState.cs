/// <summary>The event is over for the player.</summary>
public abstract class BaseEvent_EndState<TriggerType, ContextType> : BaseEvent_State<TriggerType, ContextType> where TriggerType : struct, Enum where ContextType : class, IEventTypeContext
{
    public override bool IsActiveForMeState => false;
    public override bool IsActiveForAllState => false;
}
