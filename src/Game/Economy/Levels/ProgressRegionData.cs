/// <summary>What is still to be shown and given for the end of a region.</summary>
public class ProgressRegionData(bool inDoCompletedVignette, bool inFirstCompletion)
{
    public bool DoCompletedVignette { get; set; } = inDoCompletedVignette;

    /// <summary>Its reward wasn't collected yet.</summary>
    public bool FirstCompletion { get; set; } = inFirstCompletion;
}
