/// <summary>For view models that nobody opens: they begin with nothing given.</summary>
public sealed class SelfInitializeViewModels : Component
{
    protected override void OnCreated()
    {
        foreach (var model in Object.All<ViewModelBase>().ToArray()) model.Initialize(null, null);
    }
}
