/// <summary>The player is asked for his telephone number. It ends with the sheet.</summary>
public sealed class VIPPhoneNumberState : JXGameState
{
    private int _rewardCoinAmount;
    private string? _playerName;
    private string? _pictureUrl;

    /// <summary>Null where no state can be.</summary>
    public static VIPPhoneNumberState? CreateAndPushState(int rewardAmount, string? playerName, string? pictureUrl)
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states) return null;
        var state = states.Object.Add<VIPPhoneNumberState>(added =>
            (added._rewardCoinAmount, added._playerName, added._pictureUrl) = (rewardAmount, playerName, pictureUrl));
        return states.PushGameState(state);
    }

    public override void Setup()
    {
        var answer = Dialogs.Open(new VIPPhoneNumberDialog(_rewardCoinAmount, _playerName, _pictureUrl));
        answer.OnCompleted(() =>
        {
            VIPPhoneNumberDialog.Count(answer.Value ? "collect" : "submission_form", answer.Value ? "collect" : "done", "click");
            VIPPhoneNumberManager.Instance.OrNull()?.TrackViews();
            if (this.Exists()) Leave();
        });
    }
}
