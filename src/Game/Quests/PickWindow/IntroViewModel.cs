/// <summary>What is being said.</summary>
public class IntroViewModel : ViewModelBase
{
    private string _text = "";

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            NotifyPropertyChanged(nameof(Text));
            NotifyPropertyChanged(nameof(HasText));
        }
    }

    public bool HasText => _text != "";
}
