/// <summary>A notice with a button. What the button does happens by itself, too, half a second after it came.</summary>
public class GenericActionToaster : Component
{
    private const float CallbackTime = .5f;

    public Label? _descriptionLabel;
    public Label? _actionLabel;
    public Action? callback;
    public float dismissTimeout = 3;

    private float _timeElapsed;
    private bool _dismissed;
    private bool _callbackTriggered;

    public string Description
    {
        get => _descriptionLabel.OrNull()?.Text ?? "";
        set
        {
            if (_descriptionLabel.Exists()) _descriptionLabel.Text = value;
        }
    }

    public string ActionText
    {
        get => _actionLabel.OrNull()?.Text ?? "";
        set
        {
            if (_actionLabel.Exists()) _actionLabel.Text = value;
        }
    }

    public void OnButtonClick()
    {
        callback?.Invoke();
        Get<JXToaster>()?.Dismiss();
    }

    protected override void OnFrame()
    {
        if (_dismissed) return;
        _timeElapsed += StageClock.Delta;
        if (_timeElapsed > CallbackTime && !_callbackTriggered)
        {
            _callbackTriggered = true;
            callback?.Invoke();
        }

        if (_timeElapsed < dismissTimeout) return;
        _dismissed = true;
        Get<JXToaster>()?.Dismiss();
    }
}
