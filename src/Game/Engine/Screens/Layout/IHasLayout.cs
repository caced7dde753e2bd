/// <summary>
/// A dialog whose look stands in code beside it. The method is called on the new dialog before it wakes, so it can keep the widgets that it
/// needs later:
/// <code>
/// public Element Layout() => Dialog("rose", QLoc.T("Dialogs", "QuitLevel_Title"), Column(16,
///     Text("").With&lt;Label&gt;(label => Body = label),
///     Row(16, Button("white", "Stay").Answers("Cancel", true), Button("green", "Leave").Answers("Quit"))));
/// </code>
/// Without it, a dialog gets a layout from what it declares and what its view model offers.
/// </summary>
public interface IHasLayout
{
    Element Layout();
}
