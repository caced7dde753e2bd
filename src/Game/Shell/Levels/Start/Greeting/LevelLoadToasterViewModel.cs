/// <summary>The heading over the goals.</summary>
public class LevelLoadToasterViewModel : ViewModelBase
{
    public string Text { get; private set; } = "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        var isSingle = Get<LevelLoadToaster>() is { } toaster && toaster.Collectors.Count(static slot => slot.Exists() && slot.IsActive) < 2;
        Text = GameSession.Rack.OrNull() is { IsInVersusLevel: true } ? "" : QLoc.T("Dialogs", isSingle ? "PreLevel_Required_Single" : "PreLevel_Required");
        NotifyPropertyChanged(nameof(Text));
    }
}
