/// <summary>Passes on what its parent says has changed.</summary>
public class ViewModelChild : ViewModelBase
{
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (parent.Exists()) parent.PropertyChanged += HandleParentPropertyChanged;
        base.Initialize(parent, models);
    }

    protected override void OnDestroyed()
    {
        if (Parent.Exists()) Parent.PropertyChanged -= HandleParentPropertyChanged;
        base.OnDestroyed();
    }

    private void HandleParentPropertyChanged(ViewModelBase sender, string propertyName) => NotifyPropertyChanged(propertyName);
}
