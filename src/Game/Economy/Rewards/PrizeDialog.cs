using System.Collections;

/// <summary>
/// A sheet with something for the player: it says what that is, and where it lies. His answer sends it to where it is counted; however else the sheet closes,
/// he has it all the same, and once.
/// </summary>
public abstract class PrizeDialog : ModalDialog, IHidesHud, ITakesLeave, IHardwareBackButtonHandler
{
    private IReadOnlyList<GameReward>? _given;

    /// <summary>Where each thing lies on the sheet.</summary>
    protected IReadOnlyList<SceneObject> Prizes { get; set; } = [];

    public IEnumerator TakeLeave()
    {
        yield return RewardFlights.Fly(this, Give(), Prizes);
    }

    /// <summary>Where no cross answers to the back key, it is a tap, too: nobody leaves without what is his.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (Object.AllBelow<ButtonModalDialogResult>().Exists(static button => button.HardwareBackButton)) return;
        flags.CloseDialogInEngine = false;
        if (!Clicked) Object.AllBelow<Button>().Find(static button => button.IsDefault)?.Click();
    }

    protected override void OnDestroyed()
    {
        if (JXGameManager.Instance.Exists()) Give(); // or the whole game is gone, and it waits in the save
        base.OnDestroyed();
    }

    /// <summary>Gives it and notes that down, both in one save, and says what it was. What he has had before, it only says.</summary>
    protected abstract IReadOnlyList<GameReward> Grant();

    /// <summary>For a sheet on which he opens it first. From then on it is his.</summary>
    protected IReadOnlyList<GameReward> Give()
    {
        if (_given != null) return _given;
        _given = []; // what follows from it may close the sheet
        return _given = Grant();
    }
}
