/// <summary>A part of a screen that is made anew from its model whenever the named property changes.</summary>
public sealed class Drawn : Component
{
    public string Property = "";
    public Func<ViewModelBase, Element> Make = null!;

    private ViewModelBase? _model;

    /// <summary>For what can't be shown by a change of a text or a picture: its model is the next one of that type above it.</summary>
    public static Element From<T>(string property, Func<T, Element> make) where T : ViewModelBase => Ui.Stack().Named("Drawn").Add<Drawn>(drawn =>
        (drawn.Property, drawn.Make) = (property, model => make((T)model)));

    protected override void OnFirstRun()
    {
        _model = Object.GetAbove<ViewModelBase>();
        if (!_model.Exists()) return;
        _model.PropertyChanged += OnChanged;
        if (_model.IsInitialized) Draw();
    }

    protected override void OnDestroyed()
    {
        if (_model.Exists()) _model.PropertyChanged -= OnChanged;
    }

    private void OnChanged(ViewModelBase model, string property)
    {
        if (property == Property) Draw();
    }

    private void Draw()
    {
        Object.DestroyChildren();
        Make(_model!).Build(Object);
    }
}
