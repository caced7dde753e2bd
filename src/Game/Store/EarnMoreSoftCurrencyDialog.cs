using static Stage.Ui;

/// <summary>Not enough stars: they are won in levels, and the way there is one button.</summary>
public class EarnMoreSoftCurrencyDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => Notice(
        "gold", Say("NotEnoughCoinsTitle"), Icon("star", 120), Text(Say("NotEnoughCoinsBody")),
        Button("green", Say("Play"), 220, 72).OnEnter().OnClick(OnPlayButton)).CanClose();

    public void OnPlayButton()
    {
        Dialogs.Close(this);
        NextLevel.Go();
    }
}
