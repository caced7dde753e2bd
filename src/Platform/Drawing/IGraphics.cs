namespace Stage;

/// <summary>The graphics card, or whatever stands in for it.</summary>
public interface IGraphics
{
    /// <summary>
    /// Draws a whole picture over the background: batch after batch, four vertices a quad (its triangles are 0 1 2 and 0 2 3), each colour
    /// added to (1 - its alpha) of what lies below.
    /// </summary>
    void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Color background);

    /// <summary>Has a page's pixels read and taken to the card ahead of its first use; true once they are there. To be asked again until then.</summary>
    bool Prepare(PicturePage page);
}
