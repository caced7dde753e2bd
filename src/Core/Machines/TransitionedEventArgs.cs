namespace Orvane.Core.Util;

/// <summary>Which state class was left, null at the start, and which was entered.</summary>
public sealed class TransitionedEventArgs(Type? sourceState, Type targetState) : EventArgs
{
    public Type? SourceState { get; } = sourceState;
    public Type TargetState { get; } = targetState;
}
