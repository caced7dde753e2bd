namespace CoreRack;

public sealed partial class Fruit
{
    /// <summary>What it looks like now, as a thing of its own in the same place; null where nothing is seen of it.</summary>
    public SceneObject? Clone()
    {
        if (DisableGraphics || Object.Parent.OrNull() is not { } root) return null;
        var clone = root.AddChild("Clone");
        (clone.LocalPosition, clone.LocalScale) = (Object.LocalPosition, Object.LocalScale);
        foreach (var sprite in Object.AllBelow<SpriteRenderer>())
        {
            var part = clone.AddChild(sprite.Object.Name);
            (part.LocalPosition, part.Angle) = (Object.ToLocal(sprite.Object.Position), sprite.Object.Angle);
            part.Add<SpriteRenderer>(copy => (copy.Picture, copy.PerUnit, copy.Size, copy.Color, copy.FlipX, copy.FlipY, copy.SortingLayer, copy.SortingOrder) =
                (sprite.Picture, sprite.PerUnit, sprite.Size, sprite.Color, sprite.FlipX, sprite.FlipY, sprite.SortingLayer, sprite.SortingOrder));
        }

        return clone;
    }
}
