namespace Orvane.Core.Util;

/// <summary>The networks through which a player can be known. Services receive the number.</summary>
public enum Snid
{
    Facebook = 1,
    Orvane = 18,
    GooglePlus = 21,
    Anonymous = 24,
    AppleGameCenter = 36,
    GoogleGames = 39,
    EmailLogin = 40,
    SignInWithApple = 54,
}
