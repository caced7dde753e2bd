/// <summary>The cannons beside the board.</summary>
public abstract class RorevUverGameHudController : Component
{
    /// <summary>Each cannon that was charged fires, one after another.</summary>
    public abstract System.Collections.IEnumerator WaitForEndOfTurnAndAttackCr();
}
