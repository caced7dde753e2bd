/// <summary>What the dialog before a level shows of it.</summary>
public class PreLevelViewModel : ViewModelBase
{
    public enum JumpToState
    {
        JumpForward = 0,
        JumpBack = 1,
        Neither = 2,
    }

    public bool Locked { get; private set; } = true;
    public bool IsBonusLevel { get; private set; }
    public bool IsHardLevel { get; private set; }

    /// <summary>From a level that isn't the player's turn one gets quickly to the one that is.</summary>
    public JumpToState JumpToButtons { get; private set; } = JumpToState.Neither;

    /// <summary>How many events have something to say about this level.</summary>
    public int ActiveBoosts { get; private set; }

    public string LevelName { get; private set; } = "";
    public int LevelNumber { get; private set; }

    public bool IsActivePrelevelPowerupFeature => PrelevelPowerupManager.Instance.OrNull()?.FeatureEnabled ?? false;

    public bool HasActivePrelevelPowerup => PrelevelPowerupManager.Instance.OrNull()?.IsEligible() ?? false;

    public List<ProtoPowerup> ActivePrelevelPowerup => PrelevelPowerupManager.Instance.OrNull()?.PrelevelPowerupList ?? [];

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        Locked = true;
        IsBonusLevel = false;
        base.Initialize(parent, models);
        if (models is not [bool locked, bool bonus, JumpToState jump, int boosts, string name, int number, bool hard]) return;
        (Locked, IsBonusLevel, JumpToButtons, ActiveBoosts, LevelName, LevelNumber, IsHardLevel) = (locked, bonus, jump, boosts, name, number, hard);
        NotifyAllPropertiesChanged();
    }
}
