using System.Collections;

/// <summary>A sheet with something for the player. Its button takes it; whatever else closes the sheet, he has it all the same, and once.</summary>
public abstract class PrizeDialog : ModalDialog, IHidesHud, IHardwareBackButtonHandler
{
    private bool _isTaken;

    /// <summary>Where each thing lies on the sheet: from there it flies to where it is counted.</summary>
    protected IReadOnlyList<SceneObject> Prizes { get; set; } = [];

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        Take();
    }

    /// <summary>Gives it and notes that down, both in one save, and says what it was.</summary>
    protected abstract IReadOnlyList<GameReward> Grant();

    protected void Take()
    {
        if (_isTaken) return;
        _isTaken = true;
        StartRoutine(Fly());
    }

    protected override void OnDestroyed()
    {
        if (!_isTaken) Grant();
        base.OnDestroyed();
    }

    private IEnumerator Fly()
    {
        yield return StartRoutine(RewardFlights.Fly(this, Grant(), Prizes)); // whatever goes wrong on their way, the sheet closes
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }
}
