/// <summary>Tooltips: the game has none, but is ready for them. Whoever would show one gets nothing.</summary>
public class JXTooltip : Component
{
    public static void DismissAllTooltips() { }

    public void Hide() { }
}
