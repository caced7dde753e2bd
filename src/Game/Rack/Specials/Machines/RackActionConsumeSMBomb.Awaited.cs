/*
 * An action that can't run: the DoAction it inherits throws NotSupportedException.
 */
namespace CoreRack;

public class RackActionConsumeSMBomb : AwaitedSpecial;
