using System.Collections;
using static Stage.Ui;

/// <summary>Asks for the player's name in the circle and his word. It is set up with what signs him in, and closes when that has worked.</summary>
[Dialog(Results = ["Close"])]
public class CircleDialog : ModalDialog, IHasLayout
{
    private const int LongestName = 24;

    /// <summary>An answer that comes sooner needs no word before it.</summary>
    private const float SecondsInSilence = .5f;

    private TextInput _name = null!;
    private TextInput _word = null!;
    private Label _fault = null!;
    private Func<string, string, Task<string?>>? _signIn;
    private bool _isAsking;

    public Element Layout() => Dialog("teal", Say("Circle_Title"), Column(
        14, Space(520, 10), Text(Say("Circle_Body"), TextStyle.Body).Padded(20, 0),
        Field("", 420, Say("Circle_Name"))
            .Named("Name")
            .With<TextInput>(input => (_name, input.Kind, input.MaxLength) = (input, InputKind.Shared, LongestName)),
        Field("", 420, Say("Circle_Word")).Named("Word").With<TextInput>(input => (_word, input.Kind) = (input, InputKind.Password)),
        Text("", TextStyle.Note).With<Label>(label => _fault = label),
        Button("green", Say("Circle_Go"), 260, 72).Named("Go").OnEnter().OnClick(OnGo)), 640).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [Func<string, string, Task<string?>> signIn]) _signIn = signIn;
        _word.Submitted += _ => OnGo();
    }

    private void OnGo()
    {
        if (_signIn != null && !_isAsking) StartRoutine(Ask(_signIn(_name.Value, _word.Value)));
    }

    private IEnumerator Ask(Task<string?> call)
    {
        _isAsking = true;
        _fault.Text = "";
        var since = StageClock.Now;
        while (!call.IsCompleted)
        {
            if (StageClock.Now - since >= SecondsInSilence) _fault.Text = Say("BackDisabled");
            yield return null;
        }

        _isAsking = false;
        if (call is { IsCompletedSuccessfully: true, Result: null }) Dialogs.Close(this);
        else _fault.Text = Say(call.IsCompletedSuccessfully ? call.Result! : "Circle_Unreachable");
    }
}
