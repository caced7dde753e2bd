/*
 * An action derived from this throws NotSupportedException with its type's name as soon as
 * DoAction is called, unless it overrides it.
 */
namespace CoreRack;

public abstract class AwaitedSpecial : RackAction
{
    protected override System.Collections.IEnumerator DoAction() => throw new NotSupportedException($"{GetType().Name} isn't built yet.");
}
