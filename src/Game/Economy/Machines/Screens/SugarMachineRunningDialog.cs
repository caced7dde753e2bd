/*
 * Says that one machine runs at a time and counts down what is left: Layout keeps hold of the
 * timer's label, and Setup starts a routine that rewrites it every second.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>One machine runs at a time: for how long still.</summary>
[Dialog(Results = ["Close"])]
public sealed class SugarMachineRunningDialog : ModalDialog, IHasLayout
{
    private Label TimerLabel = null!;

    public Element Layout() => Notice(
        "teal", Say("SugarMachine_Runs"),
        Text(Say("SugarMachine_OneAtATime")).Sized(440, 64),
        Timer("", 40).With<Label>(label => TimerLabel = label),
        Button("green", Say("OK"), 220, 64).OnEnter().Answers("Close", true));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StartRoutine(UpdateTimer());
    }

    private IEnumerator UpdateTimer()
    {
        while (true)
        {
            // A missing manager counts as 0 seconds left, so the label gets a text either way.
            TimerLabel.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(
                (int)(SugarMachineManager.Instance.OrNull()?.GetTimeLeftForAnyProduction() ?? 0));
            yield return Wait.Seconds(1);
        }
    }
}
