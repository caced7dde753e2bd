namespace CoreRack;

/// <summary>Gives an effect the colour of a piece: its own picture of that colour if there is one, else a tint.</summary>
internal static class PaintedIn
{
    public static void Show(Rack rack, SceneObject effect, Fruit fruit)
    {
        foreach (var particles in effect.AllBelow<PaintedParticles>()) particles.Show(fruit._color);
        if (effect.GetBelow<SpriteRenderer>() is not { } sprite) return;
        var name = sprite.Picture?.Name ?? "";
        var color = rack.OrNull()?.ColorSet.GetColorHintName(fruit.Piece?.FoodIndex ?? -1);
        if (color != null && name.LastIndexOf('_') is > 0 and var end && PictureAtlas.Look(name[..(end + 1)] + color) is { } picture) sprite.Picture = picture;
        else sprite.Tint = fruit._color;
    }
}
