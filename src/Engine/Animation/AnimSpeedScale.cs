/// <summary>Lets one clip of its object last a set time, however long it is: it plays so many times a second.</summary>
public sealed class AnimSpeedScale : Component
{
    public float AnimScale = 1;
    public string AnimToScale = "";

    private float? _usualSpeed;

    protected override void OnFrame()
    {
        if (Get<ClipPlayer>() is not { } player) return;
        if (player.ClipName == AnimToScale && AnimToScale != "")
        {
            _usualSpeed ??= player.Speed;
            player.Speed = AnimScale * player.ClipLength;
        }
        else if (_usualSpeed is { } speed)
        {
            player.Speed = speed;
            _usualSpeed = null;
        }
    }
}
