namespace Stage;

/// <summary>Where particles begin.</summary>
public enum EmitterShape
{
    Point,

    /// <summary>Anywhere within an oval of the shape's size.</summary>
    Disc,

    /// <summary>On the edge of that oval.</summary>
    Ring,

    Box,
}
