/*
 * Answers callers with constants: no instance, no bomb, multiplier 0.
 */
namespace CoreRack;

public class MiniEventManager : Component
{
    public static MiniEventManager? GetInstance => null;
    public static bool IsPumpkinBomb => false;
    public int GetActiveMultiplier() => 0;
}
