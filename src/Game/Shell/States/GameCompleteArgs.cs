/// <summary>What follows a board that was won or lost.</summary>
public sealed class GameCompleteArgs : EventArgs
{
    public GameFlow.GameFlowState NextState = GameFlow.GameFlowState.GameOverPending;
}
