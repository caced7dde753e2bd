namespace Stage;

/// <summary>Quads that the graphics card draws in one go. Page is null if none of them shows a picture.</summary>
public readonly record struct Batch(PicturePage? Page, Material? Material, int FirstQuad, int Quads);
