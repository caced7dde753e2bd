namespace Stage;

/// <summary>What stands below it is seen as little as itself: a widget or a panel.</summary>
internal interface IFades
{
    float FinalAlpha { get; }
}
