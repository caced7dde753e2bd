/// <summary>Why a squad can't be joined.</summary>
public enum JoinGuildError
{
    NoError = 0,
    SquadAlreadyFull = 1,
    BelowRequiredLevel = 2,
    SwitchSquadRequired = 3,
    Offline = 4,
}
