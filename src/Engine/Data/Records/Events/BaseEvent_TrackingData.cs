/// <summary>Which deeds an event counts that happen anyway. Each kind derives its own record from it, whose fields are numbered by itself.</summary>
public abstract class BaseEvent_TrackingData : ProtoData;
