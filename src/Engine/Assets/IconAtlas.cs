/// <summary>Pictures that are found by their names. This one has all that came with the game.</summary>
public class IconAtlas : Component
{
    public virtual Picture? GetSprite(string spriteName) => PictureAtlas.Look(spriteName);
}
