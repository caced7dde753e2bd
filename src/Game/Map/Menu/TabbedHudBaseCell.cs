/// <summary>A row of the tabbed panel.</summary>
public class TabbedHudBaseCell : Component
{
    public virtual void Cleanup()
    {
    }
}
