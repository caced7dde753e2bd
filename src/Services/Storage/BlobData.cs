namespace Orvane.Qkit.Services.Storage;

public sealed class BlobData(string blob, Cas cas, bool isBlobChanged, IReadOnlyList<AppendedEntry>? entries = null)
{
    public string Blob { get; } = blob;
    public Cas Cas { get; } = cas;

    /// <summary>False when it was only asked for if it had changed, and it had not: then there is no text.</summary>
    public bool IsBlobChanged { get; } = isBlobChanged;

    /// <summary>Of one to which others append: its parts, the oldest first, each with its writer.</summary>
    public IReadOnlyList<AppendedEntry> Entries { get; } = entries ?? [];
}
