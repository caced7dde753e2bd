namespace Stage;

/// <summary>All pictures of the game by name.</summary>
public static class PictureAtlas
{
    /// <summary>Reads the index of a content folder; pages are read when they are first drawn.</summary>
    public static void Load(string folder) => throw new NotImplementedException();

    /// <summary>The picture; one that is missing is logged once and shown as a striped box.</summary>
    public static Picture Find(string name) => throw new NotImplementedException();

    /// <summary>The picture, or null without a word.</summary>
    public static Picture? Look(string name) => throw new NotImplementedException();
}
