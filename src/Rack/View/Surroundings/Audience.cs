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
        signs.RainBegan += static () =>
        {
            if (Game3DAvatar.FindAvatar("TellmarHand") is { Object.Children: [var spray, ..] }) spray.IsActive = true;
        };
        signs.WordsSaid += Say;
        signs.Silenced += static seconds => ImpactTextManager.Instance.OrNull()?.Disable(seconds);
    }

    private void Say(string key, float size, bool turns, string sound)
    {
        if (ImpactTextManager.Instance.OrNull() is not { IsEnabled: true } words) return;
        words.PlayMessage(rack, key, Vector2.Zero, size, turns ? ImpactText.ClipType.Twister : ImpactText.ClipType.Default);
        if (sound != "") Notifications.RaiseAudio(sound);
    }
}
