namespace Orvane.Publishing;

/// <summary>Who may make a call.</summary>
public enum Access
{
    Anyone,

    /// <summary>Somebody with a token that holds.</summary>
    Player,
}
