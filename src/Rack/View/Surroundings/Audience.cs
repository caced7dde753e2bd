namespace CoreRack;

/// <summary>The characters around the board follow the game, and large words praise it.</summary>
[ShownOnBoard]
public sealed class Audience : RackPicture
{
    protected override void OnCreated()
    {
        var signs = rack.Signs;
        signs.MoveMade += Game3DAnimationController.SendEventPercentageMovesMade;
        signs.Decided += Game3DAnimationController.SendEventWinLose;
        signs.LineBegun += static () => Game3DAnimationController.SendEventDragMovesStart(true);
        signs.LineEnded += Game3DAnimationController.SendEventDragMovesEnd;
        signs.ManyCame += Game3DAnimationController.SendEventWizardTalking;
        signs.RainBegan += Water;
        signs.WordsSaid += Say;
        signs.Silenced += static seconds => ImpactTextManager.Instance.OrNull()?.Disable(seconds);
    }

    /// <summary>It comes from somewhere: from who waters beside the board, or from the can that was filled.</summary>
    private void Water()
    {
        const string hand = "TellmarHand";
        if (Game3DAvatar.FindAvatar(hand) is { Object.Children: [var spray, ..] }) spray.IsActive = true;
        Notifications.RaiseTriggerAnim(hand, Avatars.GetAnimationName(Avatars.AvatarState.Spray));
    }

    private void Say(string key, float size, bool turns, string sound)
    {
        if (ImpactTextManager.Instance.OrNull() is not { IsEnabled: true } words) return;
        words.PlayMessage(rack, key, Vector2.Zero, size, turns ? ImpactText.ClipType.Twister : ImpactText.ClipType.Default);
        if (sound != "") Notifications.RaiseAudio(sound);
    }
}
