namespace CoreRack;

/// <summary>Finds the picture of a bone by its length; the long ones are painted lying.</summary>
public sealed class BonePictures : RackBehaviour
{
    private const int Painted = 2;
    private const float Upright = 90;

    public List<Picture> Pictures = [];

    public void Fit(int width, int height)
    {
        var length = Math.Max(width, height);
        var index = Math.Clamp(length - Painted, 0, Pictures.Count - 1);
        if (Get<SpriteRenderer>() is { } sprite) sprite.Picture = Pictures[index];
        var scale = (float)length / (index + Painted);
        Object.LocalScale = new Vector3(scale, scale, 1);
        Object.Angle = height > width ? Upright : 0;
    }
}
