using System.Globalization;

public class AgeGateSelectionDialogViewModel : ViewModelBase
{
    private readonly ButtonState[] _states = new ButtonState[4];
    private readonly string[] _labels = ["", "", "", ""];
    private int selectedRange = -1;
    private bool clickedContinue;

    public enum ButtonState
    {
        Active = 0,
        Selected = 1,
        Inactive = 2,
    }

    public ButtonState Button1State => _states[0];
    public ButtonState Button2State => _states[1];
    public ButtonState Button3State => _states[2];
    public ButtonState Button4State => _states[3];

    public bool HasAnswer => selectedRange > 0;

    public bool IsButton1Selected => Button1State == ButtonState.Selected;
    public bool IsButton2Selected => Button2State == ButtonState.Selected;
    public bool IsButton3Selected => Button3State == ButtonState.Selected;
    public bool IsButton4Selected => Button4State == ButtonState.Selected;

    public string Button1Label => _labels[0];
    public string Button2Label => _labels[1];
    public string Button3Label => _labels[2];
    public string Button4Label => _labels[3];

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [List<JsonList> { Count: 4 } ranges]) return;
        for (var i = 0; i < _labels.Length; i++)
            _labels[i] = ranges[i] is [{ } low, var high] ? string.Create(CultureInfo.InvariantCulture, $"{low}{(high == null ? " +" : $" - {high}")}") : "";
        NotifyAllPropertiesChanged();
    }

    public void OnButton1Clicked() => Select(1);
    public void OnButton2Clicked() => Select(2);
    public void OnButton3Clicked() => Select(3);
    public void OnButton4Clicked() => Select(4);

    public void UpdateButtonsState(int selectedButton)
    {
        if (selectedButton is >= 1 and <= 4)
            for (var i = 0; i < _states.Length; i++) _states[i] = i == selectedButton - 1 ? ButtonState.Selected : ButtonState.Inactive;
        NotifyAllPropertiesChanged();
    }

    public void OnClickContinue()
    {
        if (selectedRange < 1 || clickedContinue) return;
        clickedContinue = true;
        var dialog = Object;
        AgeGateManager.Instance.OrNull()?.UpdateCollectedDataAndRecheckAgeGate(selectedRange);
        if (dialog.Exists()) JXUIManager.Instance.OrNull()?.CloseDialog(dialog);
    }

    private void Select(int number)
    {
        selectedRange = number;
        UpdateButtonsState(number);
    }
}
