namespace CoreRack;

/// <summary>A flower of four petals over the bed in which it stands. The beds of one group look the same.</summary>
public sealed class RainbowSwirls : RackBehaviour, IShowsPiece
{
    private const float FadeIn = 1;

    private static readonly (char Letter, Color Spray)[] _sprays =
    [
        ('r', Color.Hex("E93A27")), ('g', Color.Hex("68DB48")), ('v', Color.Hex("A851EC")),
        ('b', Color.Hex("448DE9")), ('y', Color.Hex("FFD42F")), ('o', Color.Hex("EF7F31")),
    ];

    /// <summary>Petals with a colour; none known before it has been shown.</summary>
    private int? _filled;

    public SpriteRenderer rainbowBase = null!;

    /// <summary>All of the flower, without its bed.</summary>
    public SceneObject swirlBase = null!;

    public SpriteRenderer[] petals = [];
    public Picture[] baseSprites = [];
    public Picture? greyPetal;

    /// <summary>By colour.</summary>
    public Dictionary<int, Picture> ColoredPetals = [];

    public List<ParticleSystem> ColorParticleSystems = [];

    public void Show(RackPiece piece)
    {
        if (piece is not RackPieceRainbowSwirl swirl) return;
        var filled = Math.Clamp(petals.Length - swirl.Level, 0, petals.Length);
        if (_filled == null) ShowAll(swirl, filled);
        else if (filled > _filled) AddPetal(filled - 1, swirl.NewestPetal);
        _filled = filled;
        rainbowBase.Object.IsActive = !swirl.HasLeftBed;
    }

    /// <summary>Nobody remembers which colours there were.</summary>
    private void ShowAll(RackPieceRainbowSwirl swirl, int filled)
    {
        swirlBase.IsActive = swirl.isMaster;
        if (baseSprites.Length > 0) rainbowBase.Picture = baseSprites[Math.Max(swirl.rainbowGroupId - 1, 0) % baseSprites.Length];
        for (var i = 0; i < petals.Length; i++)
            petals[i].Picture = i < filled ? ColoredPetals.GetValueOrDefault(RackPieceRainbowSwirl.ChooseRandomFoodIndex()) ?? greyPetal : greyPetal;
    }

    private void AddPetal(int number, int color)
    {
        var spray = Array.Find(_sprays, spray => RackColorSet.ConvertFruitCodeToIndex(spray.Letter) == color).Spray;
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
