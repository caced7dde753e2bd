using System.Text;

namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// Shows that a catalog came whole and is meant for this game. It isn't a secret's guard: the key lies in every copy of the game, and what a purchase
/// costs and grants is decided elsewhere.
/// </summary>
public static class CatalogDigest
{
    /// <summary>Over the list as our own writer writes it, whatever blanks it came with.</summary>
    public static string Of(JsonList catalog, string sharedKey) =>
        Convert.ToHexString(CryptoUtil.ComputeHMACSHA256Hash(Encoding.UTF8.GetBytes(sharedKey), Encoding.UTF8.GetBytes(Json.Serialize(catalog)!)));
}
