namespace Stage;

/// <summary>Paints nothing and counts what it would have painted.</summary>
public sealed class CountingGraphics : IGraphics
{
    public int Pictures { get; private set; }

    /// <summary>Of the last picture.</summary>
    public int Batches { get; private set; }

    /// <summary>Of the last picture.</summary>
    public int Quads { get; private set; }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Color background)
    {
        Pictures++;
        Batches = batches.Length;
        Quads = vertices.Length / 4;
    }

    public bool Prepare(PicturePage page) => true;
}
