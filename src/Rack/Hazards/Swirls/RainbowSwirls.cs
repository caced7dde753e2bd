namespace CoreRack;

/// <summary>A flower of four petals over the bed in which it stands. The beds of one group look the same.</summary>
public sealed class RainbowSwirls : RackBehaviour
{
    private const float FadeIn = 1;

    public SpriteRenderer rainbowBase = null!;

    /// <summary>All of the flower, without its bed.</summary>
    public SceneObject swirlBase = null!;

    public SpriteRenderer[] petals = [];
    public Picture[] baseSprites = [];
    public Picture? greyPetal;

    /// <summary>By colour.</summary>
    public Dictionary<int, Picture> ColoredPetals = [];

    public List<ParticleSystem> ColorParticleSystems = [];

    public void ShowBase(int group)
    {
        if (baseSprites.Length > 0) rainbowBase.Picture = baseSprites[Math.Max(group - 1, 0) % baseSprites.Length];
    }

    public void ShowPetals(ReadOnlySpan<int> colors)
    {
        for (var i = 0; i < petals.Length; i++) petals[i].Picture = i < colors.Length ? ColoredPetals.GetValueOrDefault(colors[i]) ?? greyPetal : greyPetal;
    }

    public void AddPetal(int number, int color, Color spray)
    {
        foreach (var effect in ColorParticleSystems)
        {
            effect.StartColor = spray;
            effect.Play();
        }

        if (number < 0 || number >= petals.Length || !ColoredPetals.TryGetValue(color, out var picture)) return;
        var petal = petals[number];
        petal.Picture = picture;
        petal.Color = petal.Color.WithAlpha(0);
        petal.FadeTo(1, FadeIn);
    }
}
