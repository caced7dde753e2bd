/// <summary>A sheet about squads. That it came, and that the player has left it, is counted.</summary>
/// <param name="kingdom">Under which it's counted.</param>
/// <param name="leaving">What leaving it is called.</param>
/// <param name="classValue">Whom or what it is about.</param>
public abstract class SquadSheet(string kingdom, string leaving = "click_close", string classValue = "") : ModalDialog
{
    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SquadsManager.TrackCounter(kingdom, "view", classValue);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        SquadsManager.TrackCounter(kingdom, leaving, classValue);
    }
}
