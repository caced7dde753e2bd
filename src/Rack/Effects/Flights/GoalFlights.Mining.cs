/*
 * Lets a dug-up reward grow and swing in place before it flies to its goal. ShowMineReward adds
 * these steps to the caller's sequence and returns the pause after which the caller must insert
 * the flight itself. A shared counter varies that pause from piece to piece.
 */
namespace CoreRack;

/// <summary>What was dug up shows itself first.</summary>
public sealed partial class GoalFlights
{
    private const float FirstSwing = 0.25f;
    private const float RewardScale = 0.8f;
    private const float ShownScale = 2;

    /// <summary>Those that come out together leave one after the other.</summary>
    private static int _dropCounter;

    public static void PlayMiningFlySfx() => JXEngineNotifications.RaiseAudio("CollectMineReward");

    /// <summary>It grows and swings. Says how long that takes.</summary>
    private float ShowMineReward(Fruit fruit, Sequence sequence)
    {
        var thing = fruit.Object;
        thing.LocalScale = new Vector3(RewardScale);
        _dropCounter++;
        // The counter adds 0.2, 0.3, 0.4, 0.5, 0.1 and so on in turn, so a sixth piece waits as
        // long as the first.
        var pause = CoreRackSettings.FlyToTargetPauseTime + (_dropCounter % 5 + 1) * 0.1f;
        // The five turns last four swings together, 1.2 times the rest of the pause, so the last
        // ones run on into the flight.
        var swing = (pause - FirstSwing) * 0.3f;
        var half = swing / 2;
        sequence.Rest(pause);
        sequence.Insert(0, thing.ScaleTo(ShownScale, 0.5f).With(Ease.OutBounce));
        sequence.Insert(FirstSwing, thing.TurnTo(-15, half).With(Ease.InOutQuad));
        sequence.Insert(FirstSwing + half, thing.TurnTo(15, swing).With(Ease.InOutQuad));
        sequence.Insert(FirstSwing + half + swing, thing.TurnTo(-8, swing).With(Ease.InOutQuad));
        sequence.Insert(FirstSwing + half + 2 * swing, thing.TurnTo(8, swing).With(Ease.OutQuad));
        sequence.Insert(FirstSwing + half + 3 * swing, thing.TurnTo(0, half).With(Ease.OutSine));
        // The sound comes when the last turn ends.
        CallLater(FirstSwing + 2 * half + 3 * swing, PlayMiningFlySfx);
        return pause;
    }
}
