namespace CoreRack;

/// <summary>A rope or fence between two cells; its picture shows how much it still bears.</summary>
public class CellDividerView : RackBehaviour
{
    public SpriteRenderer? sr;

    /// <summary>A picture for each strength.</summary>
    public List<Picture?> indicators = [];

    public virtual void SetIndicator(int level)
    {
        if (level >= 0 && level < indicators.Count && sr.Exists()) sr.Picture = indicators[level];
    }

    public virtual void SetVisibility(bool visible)
    {
        if (sr.Exists()) sr.IsEnabled = visible;
    }
}
