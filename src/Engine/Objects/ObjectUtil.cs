public static class ObjectUtil
{
    /// <summary>A new object that carries the component, at its parent's centre and in its own size.</summary>
    public static T CreateObjectScript<T>(string name, SceneObject? parent = null) where T : Component, new() =>
        new SceneObject(name, parent).Add<T>();

    /// <summary>Gives the new object the source's picture, colour and order, and puts it in the source's place.</summary>
    public static SpriteRenderer CloneSprite(SceneObject source, SceneObject copy)
    {
        var original = source.Get<SpriteRenderer>();
        copy.SetParent(source.Parent);
        copy.LocalPosition = source.LocalPosition;
        copy.LocalRotation = source.LocalRotation;
        copy.LocalScale = source.LocalScale;
        return copy.Add<SpriteRenderer>(sprite =>
        {
            if (!original.Exists()) return;
            sprite.Picture = original.Picture;
            sprite.PerUnit = original.PerUnit;
            sprite.Color = original.Color;
            sprite.SortingLayer = original.SortingLayer;
            sprite.SortingOrder = original.SortingOrder;
        });
    }
}
