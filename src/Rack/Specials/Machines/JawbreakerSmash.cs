namespace CoreRack;

/// <summary>The giant ball's animation says when it comes down.</summary>
public sealed class JawbreakerSmash : RackPicture
{
    public void OnHit() => Game3DAnimationController.SendEventJawbreakerSmash();
}
