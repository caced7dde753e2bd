namespace Stage.Tests;

/// <summary>Keeps what it was told to draw.</summary>
internal sealed class FakeGraphics : IGraphics
{
    public Vertex[] Vertices { get; private set; } = [];
    public Batch[] Batches { get; private set; } = [];

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Color background)
    {
        Vertices = vertices.ToArray();
        Batches = batches.ToArray();
    }

    public bool Prepare(PicturePage page) => true;
}
