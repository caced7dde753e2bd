/// <summary>
/// A dialog whose look stands in code beside it. The method is called on the new dialog before it wakes, so it can keep the widgets that it
/// needs later:
/// <code>
/// public Element Layout() => Notice("gold", Say("RewardDialog_Title"),
///     Text("").Shows(nameof(FairViewModel.Place)),
///     Row(24).ShowsList&lt;PrizeViewModel&gt;(nameof(FairViewModel.Prizes), () => Icon("", 80).ShowsPicture(nameof(PrizeViewModel.Picture))),
///     Button("green", Say("OK")).OnEnter().Answers("Take")).CanClose();
/// </code>
/// Without it, a dialog gets a layout from what it declares and what its view model offers.
/// </summary>
public interface IHasLayout
{
    Element Layout();
}
