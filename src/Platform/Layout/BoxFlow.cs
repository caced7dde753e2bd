namespace Stage;

/// <summary>How a box arranges those inside it.</summary>
public enum BoxFlow
{
    /// <summary>Each in the middle, above one another.</summary>
    Stack,

    /// <summary>Below each other.</summary>
    Column,

    /// <summary>Side by side.</summary>
    Row,

    /// <summary>Row by row in equal cells.</summary>
    Grid,

    /// <summary>In columns of one width, each as high as it wants, and below the shortest column so far.</summary>
    Columns,
}
