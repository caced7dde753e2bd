using Stage;

namespace Gallery;

/// <summary>A dialog for which nobody has written a layout yet.</summary>
[Dialog(ViewModel = typeof(WeeklyRaceViewModel), Results = ["Join", "Later"])]
public class WeeklyRaceDialog : ModalDialog
{
    public Label? timeLeftLabel;
    public Toggle? remindMe;
    public SceneObject? confettiAnchor;

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        timeLeftLabel!.Text = "2 d 5 h";
        Get<ViewModelBase>()!.Initialize(null, []);
    }
}

public class WeeklyRaceViewModel : ViewModelBase
{
    public string RaceName => "The great harvest race";
    public string Description => "Gather more than the others until Sunday. The first three take something home.";
    public string TrophyIcon => "trophy";
    public int NumPlayers => 24;
    public float Progress => .4f;
    public bool HasReward => false;
    public string Reward => "(hidden)";
    public string[] Neighbours => ["Mira", "Theo", "Ana Lucia"];

    public void OnShowRules() { }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        NotifyAllPropertiesChanged();
    }
}
