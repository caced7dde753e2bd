/// <summary>Where a feature keeps the pictures that it fetches by their addresses, and how many.</summary>
public class StreamingParameters
{
    /// <summary>Within the player's folder.</summary>
    public string FolderPath = "";

    public long TimeToLive_ticks;

    /// <summary>For all of them together.</summary>
    public long MaxBytes;
}
