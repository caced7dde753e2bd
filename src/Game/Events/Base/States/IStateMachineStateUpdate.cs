/// <summary>A state that wants to hear of each frame.</summary>
public interface IStateMachineStateUpdate
{
    void Update();
}
