/// <summary>What a kind of event counts, and up to where. Each kind derives its own record from it, whose fields are numbered by itself.</summary>
public abstract class BaseEvent_ScoreData : ProtoData;
