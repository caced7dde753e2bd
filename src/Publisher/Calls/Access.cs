namespace Orvane.Publishing;

/// <summary>Who may make a call.</summary>
public enum Access
{
    Anyone,

    /// <summary>Somebody with a token that holds.</summary>
    Player,

    /// <summary>The publisher itself, from its own process. It names the player whom it is about.</summary>
    House,
}
