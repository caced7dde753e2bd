using static WaypointAnimatorOverride;

/// <summary>What is done at a place gets another name for a while, or all its own names back.</summary>
public abstract class WaypointAnimParamOverrideBase(JXProtoAction data) : WalkerStep(data)
{
    public EAnimParamTypes paramType => int.TryParse(GetText(2), out var number)
        ? (EAnimParamTypes)number
        : GetText(2).ToLowerInvariant() switch
        {
            "dialog" or "dialogbool" => EAnimParamTypes.DialogBool,
            "celebrate" or "celebratebool" => EAnimParamTypes.CelebrateBool,
            "leave" or "leavebool" => EAnimParamTypes.LeaveBool,
            "reset" => EAnimParamTypes.NUM_TYPES,
            _ => EAnimParamTypes.Trigger,
        };

    public override void Start()
    {
        Complete();
        if (FindPlace() is not { } place || !Enum.IsDefined(paramType)) return;
        if (paramType == EAnimParamTypes.NUM_TYPES) place.ResetAnimParamOverride(paramType);
        else place.SetAnimParamOverride(paramType, GetText(3), GetInt(4));
    }

    protected abstract WaypointAnimatorOverride? FindPlace();
}
