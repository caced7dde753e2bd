/// <summary>What a kind of event pays. Each kind derives its own record from it, whose fields are numbered by itself.</summary>
public abstract class BaseEvent_RewardData : ProtoData;
