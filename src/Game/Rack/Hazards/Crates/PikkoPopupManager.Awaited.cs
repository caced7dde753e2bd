/// <summary>
/// Answers that no popup is active, whatever the position.
/// </summary>
public class PikkoPopupManager : Component
{
    public bool bPikkoActiveAtPosition(int x, int y) => false;
}
