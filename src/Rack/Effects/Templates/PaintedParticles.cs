namespace CoreRack;

/// <summary>Particles that were painted in each colour of fruit: asked for a colour, they show those pictures instead of a tint.</summary>
public sealed class PaintedParticles : Component
{
    private readonly Dictionary<string, Picture[]> _pictures = [];

    /// <summary>The pictures' names, with {0} for the colour.</summary>
    public string[] Names { get; set; } = [];

    public void Show(Color color)
    {
        if (Get<ParticleSystem>() is not { } particles) return;
        var name = FruitPaints.FindNearest(color);
        if (!_pictures.TryGetValue(name, out var pictures))
            _pictures[name] = pictures = [.. Names.Select(n => PictureAtlas.Find(n.Replace("{0}", name, StringComparison.Ordinal)))];
        (particles.Picture, particles.Pictures) = (pictures[0], pictures.Length > 1 ? pictures : null);
    }
}
