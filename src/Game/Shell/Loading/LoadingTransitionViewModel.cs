/// <summary>Tells the parts of a door which hint they show.</summary>
public class LoadingTransitionViewModel : ViewModelBase
{
    private const string Package = "Hints";

    public LoadingTransitionController.LoadingTransitionScreenEnum ScreenType
    {
        get;
        set
        {
            field = value;
            NotifyPropertyChanged(nameof(ScreenType));
            NotifyPropertyChanged(nameof(Hint));
            NotifyPropertyChanged(nameof(HasHint));
        }
    }

    public string Hint => HasHint ? QLoc.T(Package, ScreenType.ToString()) : "";

    public bool HasHint => HasText(ScreenType);

    /// <summary>Hints are offered as soon as somebody has written them.</summary>
    public static bool HasText(LoadingTransitionController.LoadingTransitionScreenEnum hint) => QLoc.Exists(Package, hint.ToString());
}
