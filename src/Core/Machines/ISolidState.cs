namespace Orvane.Core.Util;

/// <summary>A state of a <see cref="SolidMachine{TTrigger}"/>; every call receives the machine's context.</summary>
public interface ISolidState
{
    /// <summary>The machine starts here because a saved game says so.</summary>
    void EnteringFromStorage(object? context);

    void Entering(object? context);
    void Exiting(object? context);
}
