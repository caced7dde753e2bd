/// <summary>Tells the parts of a door which hint they show.</summary>
public class LoadingTransitionViewModel : ViewModelBase
{
    public LoadingTransitionController.LoadingTransitionScreenEnum ScreenType
    {
        get;
        set
        {
            field = value;
            NotifyPropertyChanged("ScreenType");
        }
    }
}
